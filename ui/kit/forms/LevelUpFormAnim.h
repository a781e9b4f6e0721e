#pragma once

#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "ui/kit/forms/HeaderFormAnimation.h"

namespace UI {

/// The hero's new level, and how much health comes with it.
class LevelUpFormAnim final : public HeaderFormAnimation {
protected:
    void FillOpening(Engine::Sequence& opening) override;
    void FillClosing(Engine::Sequence& closing) override;

private:
    Engine::Ref<Engine::CanvasGroup> healthGroup;
    Engine::Ref<Engine::Text> healthText;
    Engine::Ref<Engine::ParticleSystem> startFx, idleFx;

    BOOST_DESCRIBE_CLASS(LevelUpFormAnim, (HeaderFormAnimation), (), (), (healthGroup, healthText, startFx, idleFx))
};

}  // namespace UI
