#pragma once

#include "engine/words/LocalizedString.h"
#include "tutorials/actions/TutorialScreenAction.h"
#include "tutorials/screen/ObjectTransform.h"

namespace Tutorials::Game {

/// Shows a talker and what it says. Here and below, the `custom...` values only apply if `customize` is set.
class ShowTalker final : public TutorialScreenAction {
    void Enter() override;
    void Update() override { CountDown(); }
    void Validate() override;
    Engine::Ref<Talker> SetupTalker(const TutorialScreen& screen) const;

    ObjectTransform transform;
    int talkerIndex = 0;
    Engine::LocalizedString speech;
    Talker::Portrait portrait = Talker::Portrait::Trainer;
    bool flipPortrait = false;
    bool showTapToContinue = false;
    bool customize = false;
    std::optional<TrueFalseEnum> customWaitAppearing;
    std::optional<float> customAppearSec;
    std::optional<float> customDelaySec;

    BOOST_DESCRIBE_CLASS(
        ShowTalker, (TutorialScreenAction), (), (),
        (transform, talkerIndex, speech, portrait, flipPortrait, showTapToContinue, customize, customWaitAppearing,
         customAppearSec, customDelaySec))
};

class HideTalker final : public TutorialScreenAction {
    void Enter() override;
    void Update() override { CountDown(); }

    bool hideAll = true;
    int talkerIndex = 0;
    bool customize = false;
    std::optional<TrueFalseEnum> customWaitDissappearing;
    std::optional<float> customDissappearSec;

    BOOST_DESCRIBE_CLASS(
        HideTalker, (TutorialScreenAction), (), (),
        (hideAll, talkerIndex, customize, customWaitDissappearing, customDissappearSec))
};

/// Only shows the text: `EnableBlocker` waits for the tap.
class ShowTapToContinue final : public TutorialScreenAction {
    void Enter() override;
    void Update() override { CountDown(); }
    void Exit() override;

    bool hideOnExit = true;
    bool customize = false;
    std::optional<TrueFalseEnum> customWaitAppearing;
    std::optional<float> customAppearSec;
    std::optional<float> customDelaySec;
    std::optional<float> customDissapearSec;

    BOOST_DESCRIBE_CLASS(
        ShowTapToContinue, (TutorialScreenAction), (), (),
        (hideOnExit, customize, customWaitAppearing, customAppearSec, customDelaySec, customDissapearSec))
};

class HideTapToContinue final : public TutorialScreenAction {
    void Enter() override;

    bool customize = false;
    std::optional<float> customDissapearSec;

    BOOST_DESCRIBE_CLASS(HideTapToContinue, (TutorialScreenAction), (), (), (customize, customDissapearSec))
};

}  // namespace Tutorials::Game
