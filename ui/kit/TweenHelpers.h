#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Tweens.h"
#include "game/shared/AttributeTexts.h"

#include <string>

/// Tweens for labels that count and images that fill. Durations are in seconds.
namespace Orvex::Visuals::TweenHelpers {

/// Reveals the text character by character, until `endValue` characters are visible.
Engine::Tween DOCharacterReveal(Engine::Ref<Engine::Text> label, int endValue, float duration);
/// Counts from the number that the label shows, or from 0 if it shows none.
Engine::Tween DOIntText(Engine::Ref<Engine::Text> label, int endValue, float duration);
/// `format` is a number format such as "+0"; empty for plain digits.
Engine::Tween DOIntText(
    Engine::Ref<Engine::Text> label, int startValue, int endValue, float duration, std::string format = {});
Engine::Tween DOFillAmount(Engine::Ref<Engine::Image> image, float endValue, float duration);

/// A progress bar with a glowing copy on top and sparks at its moving end. `length` is the vector from the empty end to
/// the full end.
struct GlowingBar {
    Engine::Ref<Engine::Image> fill, glow;
    Engine::Ref<Engine::ParticleSystem> sparks;
    glm::vec2 length{0};
};
/// Fills the bar from its current value, glowing meanwhile. The duration grows with the difference.
void FillGlowing(const GlowingBar& bar, float endValue, Engine::TweenKey key);

}  // namespace Orvex::Visuals::TweenHelpers

namespace GameTweenHelpers {

/// The endless animation of a chest that waits to be opened: pulses between two scales and shakes now and then.
Engine::Tween Breathe(Engine::Tweens::TransformTarget target, float large, float small, Engine::TweenKey key);

Engine::Tween DOAttrValueFormattedText(
    Engine::Ref<Engine::Text> label, float startValue, float endValue, float duration,
    Configs::Abilities::AttrShowMode mode);

}  // namespace GameTweenHelpers
