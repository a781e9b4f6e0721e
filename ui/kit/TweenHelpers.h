#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Tweens.h"
#include "game/shared/AttributeTexts.h"

#include <string>

/// Labels that count and images that fill. Times are in seconds.
namespace Orvex::Visuals::TweenHelpers {

/// Letter by letter, up to this many.
Engine::Tween DOCharacterReveal(Engine::Ref<Engine::Text> label, int endValue, float duration);
/// From the number that the label shows; from 0 when it shows none.
Engine::Tween DOIntText(Engine::Ref<Engine::Text> label, int endValue, float duration);
/// `format` is that of the number, such as "+0"; without one it is written plainly.
Engine::Tween DOIntText(
    Engine::Ref<Engine::Text> label, int startValue, int endValue, float duration, std::string format = {});
Engine::Tween DOFillAmount(Engine::Ref<Engine::Image> image, float endValue, float duration);

/// A bar with a brighter picture of itself over it, and sparks that ride on its end. `length` leads from its beginning
/// to where it is full.
struct GlowingBar {
    Engine::Ref<Engine::Image> fill, glow;
    Engine::Ref<Engine::ParticleSystem> sparks;
    glm::vec2 length{0};
};
/// Lights up and fills from where it is, the farther the longer.
void FillGlowing(const GlowingBar& bar, float endValue, Engine::TweenKey key);

}  // namespace Orvex::Visuals::TweenHelpers

namespace GameTweenHelpers {

/// A chest that waits to be opened: it breathes between two sizes for ever, and shakes now and then.
Engine::Tween Breathe(Engine::Tweens::Placed what, float large, float small, Engine::TweenKey key);

Engine::Tween DOAttrValueFormattedText(
    Engine::Ref<Engine::Text> label, float startValue, float endValue, float duration,
    Configs::Abilities::AttrShowMode mode);

}  // namespace GameTweenHelpers
