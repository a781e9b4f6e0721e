#pragma once

#include "framework/core/CompositeDisposable.h"
#include "tutorials/actions/TutorialScreenAction.h"
#include "tutorials/screen/ObjectTransform.h"

namespace Tutorials::Game {

/// The cell on which the next stack will fall; invalid, with a line in the log, when nothing is announced.
Orvex::IdentityManagement::IdentityKey FindSpawnCell(const Engine::Asset& asker);

bool HasRaisedAnySpell(const Engine::Asset& asker);
/// A spell of the player's that can be raised, while none ever was; empty when there is none.
std::string FindFirstSpellToRaise(const Engine::Asset& asker);
/// Its card in the list.
Orvex::IdentityManagement::IdentityKey FindFirstCardToRaise(const Engine::Asset& asker);

class ShowFinger : public TutorialScreenAction {
protected:
    void Enter() override;

    ObjectTransform transform;

private:
    void Update() override { CountDown(); }
    void Validate() override;
    float Seconds() const;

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

/// Lets the finger run from where it is to a target, again and again.
class MoveFinger final : public TutorialScreenAction {
    void Enter() override;
    void Validate() override;

    ObjectTransform target;
    Engine::Ease ease = Engine::Ease::Linear;
    float moveDuration = 2;
    float holdDuration = 0.5f;

    BOOST_DESCRIBE_CLASS(MoveFinger, (TutorialScreenAction), (), (), (target, ease, moveDuration, holdDuration))
};

/// Until a stack lands on the board, finger and darkness are out of the way while the player drags one.
class SetInvisibleFingerWhileStackDrag final : public TutorialScreenAction {
    void Enter() override;
    void Exit() override { disposables.Dispose(); }

    Orvex::Core::CompositeDisposable disposables;
    bool isFaderLifted = false;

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

/// Points at the cell on which the next stack will fall.
class ShowArrowOnGridSpawn final : public ShowArrow {
    void Enter() override;

    BOOST_DESCRIBE_CLASS(ShowArrowOnGridSpawn, (ShowArrow), (), (), ())
};

class HideArrow final : public TutorialScreenAction {
    void Enter() override;

    BOOST_DESCRIBE_CLASS(HideArrow, (TutorialScreenAction), (), (), ())
};

}  // namespace Tutorials::Game
