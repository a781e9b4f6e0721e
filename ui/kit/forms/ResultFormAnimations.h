#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/motion/Animator.h"
#include "ui/kit/forms/SequenceFormAnimation.h"

#include <map>
#include <string_view>

namespace UI {

/// Base of the screens after a battle: a logo, which plays by itself, and panels that pop up one after the other.
class ResultFormAnimation : public SequenceFormAnimation {
protected:
    void FillOpening(Engine::Sequence& opening) override;
    void FillClosing(Engine::Sequence& closing) override;

    /// Lets the logo that is shown play from its beginning.
    void TriggerLogos(std::string_view trigger) const;
    void InsertAppearance(Engine::Sequence& opening, float at, Engine::Ref<Engine::CanvasGroup> panel);

    Engine::Ref<Engine::CanvasGroup> rootGroup;
    Engine::Ref<Engine::Animator> winLogo, loseLogo;
    Engine::Ref<Engine::CanvasGroup> playerPanel;

private:
    std::map<Engine::Ref<Engine::CanvasGroup>, float> restingAlphas;

    BOOST_DESCRIBE_CLASS(
        ResultFormAnimation, (SequenceFormAnimation), (), (rootGroup, winLogo, loseLogo, playerPanel), ())
};

/// After a duel for cups: the player's gains, then the quests.
class ResultsFormAnim final : public ResultFormAnimation {
protected:
    void FillOpening(Engine::Sequence& opening) override;

private:
    Engine::Ref<Engine::CanvasGroup> questsPanel;

    BOOST_DESCRIBE_CLASS(ResultsFormAnim, (ResultFormAnimation), (), (), (questsPanel))
};

/// After a boss fight: the player's part in it, then the rewards.
class PvE_ResultsFormAnim final : public ResultFormAnimation {
protected:
    void FillOpening(Engine::Sequence& opening) override;

private:
    Engine::Ref<Engine::CanvasGroup> rewardsPanel;

    BOOST_DESCRIBE_CLASS(PvE_ResultsFormAnim, (ResultFormAnimation), (), (), (rewardsPanel))
};

/// Who has won: the logo first, then both players.
class WinLoseFormAnim final : public ResultFormAnimation {
protected:
    void ReadRestingLook() override { stripeAlpha = stripe->Alpha(); }
    void FillOpening(Engine::Sequence& opening) override;

private:
    Engine::Ref<Engine::Image> stripe;
    Engine::Ref<Engine::CanvasGroup> enemyPanel;

    float stripeAlpha = 1;

    BOOST_DESCRIBE_CLASS(WinLoseFormAnim, (ResultFormAnimation), (), (), (stripe, enemyPanel))
};

}  // namespace UI
