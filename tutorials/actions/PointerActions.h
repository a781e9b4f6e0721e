#pragma once

#include "framework/core/CompositeDisposable.h"
#include "tutorials/actions/TutorialScreenAction.h"
#include "tutorials/screen/ObjectTransform.h"

namespace Tutorials::Game {

/// Returns the cell on which the next announced stack will fall. If there is none, logs a warning and returns an
/// invalid key.
Orvex::IdentityManagement::IdentityKey FindSpawnCell(const Engine::Asset& caller);

bool HasUpgradedAnySpell(const Engine::Asset& caller);
/// Returns the id of a spell that can be upgraded. Empty if there is none, or if the player has already upgraded one.
std::string FindFirstUpgradableSpell(const Engine::Asset& caller);
/// Returns the key of that spell's card in the deck.
Orvex::IdentityManagement::IdentityKey FindFirstUpgradableCard(const Engine::Asset& caller);

class ShowFinger : public TutorialScreenAction {
protected:
    void Enter() override;

    ObjectTransform transform;

private:
    void Update() override { CountDown(); }
    void Validate() override;
    float TotalSeconds() const;

    TutorFingerView::Mode mode = TutorFingerView::Mode::Tap;
    TutorFingerView::Direction direction = TutorFingerView::Direction::BOTTOM;
    bool customize = false;
    std::optional<TrueFalseEnum> customWaitAppearing;
    std::optional<float> customAppearSec;
    std::optional<float> customDelaySec;

    BOOST_DESCRIBE_CLASS(
        ShowFinger, (TutorialScreenAction), (), (transform),
        (mode, direction, customize, customWaitAppearing, customAppearSec, customDelaySec))
};

class ShowFingerOnCardToRaise final : public ShowFinger {
    void Enter() override;

    BOOST_DESCRIBE_CLASS(ShowFingerOnCardToRaise, (ShowFinger), (), (), ())
};

class HideFinger final : public TutorialScreenAction {
    void Enter() override;

    BOOST_DESCRIBE_CLASS(HideFinger, (TutorialScreenAction), (), (), ())
};

/// Moves the finger from its current position to a target, over and over.
class MoveFinger final : public TutorialScreenAction {
    void Enter() override;
    void Validate() override;

    ObjectTransform target;
    Engine::Ease ease = Engine::Ease::Linear;
    float moveDuration = 2;
    float holdDuration = 0.5f;

    BOOST_DESCRIBE_CLASS(MoveFinger, (TutorialScreenAction), (), (), (target, ease, moveDuration, holdDuration))
};

/// Hides the finger and the darkness while the player drags a stack. Finishes when one lands on the board.
class SetInvisibleFingerWhileStackDrag final : public TutorialScreenAction {
    void Enter() override;
    void Exit() override { disposables.Dispose(); }

    Orvex::Core::CompositeDisposable disposables;
    bool isFaderHidden = false;

    BOOST_DESCRIBE_CLASS(SetInvisibleFingerWhileStackDrag, (TutorialScreenAction), (), (), ())
};

class ShowArrow : public TutorialScreenAction {
protected:
    void Enter() override;
    void Validate() override { Enter(); }

    ObjectTransform transform;
    TutorArrowView::Direction arrowDirection = TutorArrowView::Direction::TOP;

private:
    BOOST_DESCRIBE_CLASS(ShowArrow, (TutorialScreenAction), (), (transform, arrowDirection), ())
};

/// Points at the cell on which the next announced stack will fall.
class ShowArrowOnGridSpawn final : public ShowArrow {
    void Enter() override;

    BOOST_DESCRIBE_CLASS(ShowArrowOnGridSpawn, (ShowArrow), (), (), ())
};

class HideArrow final : public TutorialScreenAction {
    void Enter() override;

    BOOST_DESCRIBE_CLASS(HideArrow, (TutorialScreenAction), (), (), ())
};

}  // namespace Tutorials::Game
