#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/motion/Animator.h"
#include "ui/kit/forms/SequenceFormAnimation.h"

#include <map>
#include <string_view>

namespace UI {

/// Base animation of the screens after a battle: a logo with its own animator, and panels that pop up one by one.
class ResultFormAnimation : public SequenceFormAnimation {
protected:
    void AnimateOpening(Engine::Sequence& opening) override;
    void AnimateClosing(Engine::Sequence& closing) override;

    /// Sets a trigger on the animator of the visible logo.
    void TriggerLogos(std::string_view trigger) const;
    void InsertAppearance(Engine::Sequence& opening, float at, Engine::Ref<Engine::CanvasGroup> panel);

    Engine::Ref<Engine::CanvasGroup> rootGroup;
    Engine::Ref<Engine::Animator> winLogo, loseLogo;
    Engine::Ref<Engine::CanvasGroup> playerPanel;

private:
    std::map<Engine::Ref<Engine::CanvasGroup>, float> initialAlphas;

    BOOST_DESCRIBE_CLASS(
        ResultFormAnimation, (SequenceFormAnimation), (), (rootGroup, winLogo, loseLogo, playerPanel), ())
};

/// The results of a duel for cups: the player's panel, then the quests.
class ResultsFormAnim final : public ResultFormAnimation {
protected:
    void AnimateOpening(Engine::Sequence& opening) override;

private:
    Engine::Ref<Engine::CanvasGroup> questsPanel;

    BOOST_DESCRIBE_CLASS(ResultsFormAnim, (ResultFormAnimation), (), (), (questsPanel))
};

/// The results of a boss fight: the player's panel, then the rewards.
class PvE_ResultsFormAnim final : public ResultFormAnimation {
protected:
    void AnimateOpening(Engine::Sequence& opening) override;

private:
    Engine::Ref<Engine::CanvasGroup> rewardsPanel;

    BOOST_DESCRIBE_CLASS(PvE_ResultsFormAnim, (ResultFormAnimation), (), (), (rewardsPanel))
};

/// The outcome of a duel: the logo, then both players.
class WinLoseFormAnim final : public ResultFormAnimation {
protected:
    void CaptureInitialLook() override { stripeAlpha = stripe->Alpha(); }
    void AnimateOpening(Engine::Sequence& opening) override;

private:
    Engine::Ref<Engine::Image> stripe;
    Engine::Ref<Engine::CanvasGroup> enemyPanel;

    float stripeAlpha = 1;

    BOOST_DESCRIBE_CLASS(WinLoseFormAnim, (ResultFormAnimation), (), (), (stripe, enemyPanel))
};

}  // namespace UI
