#include "tutorials/actions/TalkerActions.h"

#include "game/shared/Localization.h"

namespace Tutorials::Game {

Engine::Ref<Talker> ShowTalker::SetupTalker(const TutorialScreen& screen) const {
    const auto talker = screen.Talkers().at(static_cast<std::size_t>(talkerIndex));
    talker->Setup(GameUtils::SafeGetLocalizedString(speech), portrait, flipPortrait, showTapToContinue);
    transform.Apply(talker->GetRect());
    return talker;
}

void ShowTalker::Enter() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    const float seconds = CustomOrDefault(customize, customAppearSec, DefaultAppearSec);
    const float delay = CustomOrDefault(customize, customDelaySec, DefaultDelaySec);
    FinishAfter(seconds + delay, CustomOrDefault(customize, customWaitAppearing, DefaultWaitAppearing));
    SetupTalker(*screen)->Show(delay, seconds);
}

void ShowTalker::Validate() {
    Engine::Ref<TutorialScreen> screen;
    if (TryFindTutorialScreen(screen)) SetupTalker(*screen);
}

void HideTalker::Enter() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    const float seconds = CustomOrDefault(customize, customDissappearSec, DefaultDisappearSec);
    FinishAfter(seconds, CustomOrDefault(customize, customWaitDissappearing, DefaultWaitDisappearing));
    if (!hideAll) return screen->Talkers().at(static_cast<std::size_t>(talkerIndex))->Hide(seconds);
    for (const auto& talker : screen->Talkers()) talker->Hide(seconds);
}

void ShowTapToContinue::Enter() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    const float seconds = CustomOrDefault(customize, customAppearSec, DefaultAppearSec);
    const float delay = CustomOrDefault(customize, customDelaySec, DefaultDelaySec);
    screen->TapToContinue().Show(delay, seconds);
    FinishAfter(seconds + delay, CustomOrDefault(customize, customWaitAppearing, DefaultWaitAppearing));
}

void ShowTapToContinue::Exit() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen) || !hideOnExit) return;
    screen->TapToContinue().Hide(CustomOrDefault(customize, customDissapearSec, DefaultDisappearSec));
}

void HideTapToContinue::Enter() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    screen->TapToContinue().Hide(CustomOrDefault(customize, customDissapearSec, DefaultDisappearSec));
    Finish();
}

}  // namespace Tutorials::Game
