#pragma once

#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "ui/kit/forms/HeaderFormAnimation.h"

namespace UI {

/// The animation of `LevelUpForm`: the new level, then the health that comes with it.
class LevelUpFormAnim final : public HeaderFormAnimation {
protected:
    void AnimateOpening(Engine::Sequence& opening) override;
    void AnimateClosing(Engine::Sequence& closing) override;

private:
    Engine::Ref<Engine::CanvasGroup> healthGroup;
    Engine::Ref<Engine::Text> healthText;
    Engine::Ref<Engine::ParticleSystem> startFx, idleFx;

    BOOST_DESCRIBE_CLASS(LevelUpFormAnim, (HeaderFormAnimation), (), (), (healthGroup, healthText, startFx, idleFx))
};

}  // namespace UI
