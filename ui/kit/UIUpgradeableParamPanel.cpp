/*
 * Builds two sequences for an upgrade: one brings in the glow while the panel grows, the other
 * undoes both.
 */
#include "ui/kit/UIUpgradeableParamPanel.h"

#include "engine/motion/Tweens.h"

namespace UI {

namespace Tweens = Engine::Tweens;
using Engine::Ease;

Engine::Sequence UIUpgradeableParamPanel::GlowFadeIn() {
    Engine::Sequence glow(this);
    glow.Insert(0, Tweens::Alpha(overglow, 1, 0.2f).SetEase(Ease::InOutSine));
    glow.Insert(0, Tweens::Scale(this, glowScale, 0.2f).SetEase(Ease::OutSine));
    return glow;
}

Engine::Sequence UIUpgradeableParamPanel::GlowFadeOut() {
    Engine::Sequence glow(this);
    glow.Insert(0, Tweens::Alpha(overglow, 0, 0.75f).SetEase(Ease::OutSine));
    // The panel is back in size at 0.5 s, while the glow fades on until 0.75 s.
    glow.Insert(0, Tweens::Scale(this, 1, 0.5f).SetEase(Ease::OutBounce));
    return glow;
}

}  // namespace UI
