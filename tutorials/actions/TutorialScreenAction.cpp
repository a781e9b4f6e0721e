#include "tutorials/actions/TutorialScreenAction.h"

#include "engine/frame/Time.h"
#include "engine/values/Format.h"
#include "framework/audio/Melodane.h"
#include "framework/core/Trace.h"
#include "framework/identity/IdentityExtensions.h"
#include "game/shared/Sounds.h"

#include <algorithm>

namespace Tutorials::Game {

using Orvex::IdentityManagement::IdentityManager;

bool TutorialScreenAction::TryFindTutorialScreen(Engine::Ref<TutorialScreen>& screen) {
    const auto& key = TutorialScreen::TutorialScreenRootKey();
    screen = Orvex::IdentityManagement::TryGetIdentity<TutorialScreen>(*IdentityManager::Singleton(), key);
    if (screen) return true;
    Orvex::Core::Logging::Trace::Fatal(
        Engine::Format("{0}: Falied to find TutorialScreen {1}", Name(), key.ToString()));
    Finish();
    return false;
}

void TutorialScreenAction::FinishAfter(float seconds, TrueFalseEnum waits) {
    timer = seconds;
    if (waits == TrueFalseEnum::False && seconds > 0) Finish();
}

void TutorialScreenAction::CountDown() {
    timer -= Engine::Time::UnscaledDelta();
    if (timer <= 0) Finish();
}

void EnableBlocker::Enter() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    screen->SetBlocksRaycasts(true);
    if (!waitClick) return Finish();
    timer = std::max(nonClickableSec, 0.0f);
    clicks = screen->Clicked.Subscribe(this, [this](TutorialScreen&) { OnScreenClick(); });
}

void EnableBlocker::Update() { timer -= Engine::Time::UnscaledDelta(); }

void EnableBlocker::OnScreenClick() {
    if (timer > 0) return;
    clicks.Dispose();
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::Click);
    Finish();
}

void EnableBlocker::Exit() { clicks.Dispose(); }

void DisableBlocker::Enter() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    screen->SetBlocksRaycasts(false);
    Finish();
}

void ShowFader::Enter() {
    if (!TryFindTutorialScreen(tutorialScreen)) return;
    currentClicks = 0;
    if (activateByClick) {
        clicks = tutorialScreen->Clicked.Subscribe(this, [this](TutorialScreen&) { OnClicked(); });
        return;
    }
    Show();
    FinishAfter(customAppearSec.value_or(DefaultAppearSec), customWaitAppearing.value_or(DefaultWaitAppearing));
}

void ShowFader::Show() {
    tutorialScreen->SetBlackoutColor(customBlackout.value_or(DefaultBlackout));
    tutorialScreen->ShowFader(customAppearSec.value_or(DefaultAppearSec));
}

void ShowFader::Update() {
    if (!activateByClick) CountDown();
}

void ShowFader::OnClicked() {
    if (++currentClicks != clickCount) return;
    clicks.Dispose();
    Show();
    Finish();
}

void HideFader::Enter() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    const float seconds = customDissappearSec.value_or(DefaultDisappearSec);
    screen->HideFader(seconds);
    FinishAfter(seconds, customWaitDisappearing.value_or(DefaultWaitDisappearing));
}

}  // namespace Tutorials::Game
