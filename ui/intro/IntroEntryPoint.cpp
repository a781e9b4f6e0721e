/*
 * Leads a new player from the choice of a hero to the first battle, driven by events. Installing
 * opens the form for the choice with its name panel hidden. A click on a character stores the hero
 * and reveals the panel, closing that form opens matchmaking, and the StartBattle event loads the
 * game's scene. Uninstalling drops the subscriptions and the music.
 */
#include "ui/intro/IntroEntryPoint.h"

#include "framework/audio/Melodane.h"
#include "framework/events/EventRouter.h"
#include "framework/forms/FormEvents.h"
#include "framework/forms/FormManager.h"
#include "framework/kernel/KernelApplication.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/HeroStatsController.h"
#include "game/shared/CommonEvents.h"
#include "game/shared/Sounds.h"
#include "ui/intro/ChooseCharacterForm.h"
#include "ui/lobby/IntroEvents.h"
#include "ui/lobby/LobbyEvents.h"
#include "ui/lobby/forms/MatchmakingForm.h"

namespace Contexts::Intro {

using Orvex::EventRouting::EventRouter;
using Orvex::FormManagement::FormClosedEvent;

Engine::Task<> IntroEntryPoint::InstallAsync() {
    const auto forms = Orvex::FormManagement::FormManager::Singleton();
    heroStatsController = ::Controllers::Get<Kernel::Controllers::HeroStatsController>();
    chooseCharacterForm = forms->GetForm<UI::Forms::ChooseCharacterForm>();
    matchmakingForm = forms->GetForm<UI::Forms::MatchmakingForm>();
    Engine::Log::Message("Intro Started");
    chooseCharacterForm->Open();
    // Hidden until a character is clicked, so the player cannot continue without a hero.
    chooseCharacterForm->NameInputPopup().SetActive(false);

    auto& router = *EventRouter::Singleton();
    router.PublishNoThrow(CommonEvents::SceneryShownEvent{scenery});
    router.Publish(IntroEvents::IntroInstalledEvent());
    const auto onCharacterClicked = [this](const IntroEvents::CharacterClickedEvent& event) {
        // Runs on each click, so the player can still change the hero while the name panel is
        // open.
        heroStatsController->SetCharId(event.CharId);
        chooseCharacterForm->NameInputPopup().SetActive(true);
    };
    router.Subscribe<IntroEvents::CharacterClickedEvent>(this, onCharacterClicked, disposables);
    router.Subscribe<FormClosedEvent>(this, &IntroEntryPoint::OnFormClosed, disposables);
    const auto startBattle = [] {
        // Forget lets the loading run on without anyone awaiting it.
        Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync("Game").Forget();
    };
    router.Subscribe<LobbyEvents::StartBattle>(this, startBattle, disposables);
    musicHandler = Orvex::MelodaneSystem::Melodane::Singleton()->Play(Music::Ambient, true);
    return {};
}

void IntroEntryPoint::OnFormClosed(const FormClosedEvent& event) {
    // The event reports other forms too, and only the end of the character choice may open
    // matchmaking.
    if (event.Form != chooseCharacterForm) return;
    matchmakingForm->Open();
    matchmakingForm->DisableCancelButton();  // there is nothing to go back to
}

Engine::Task<> IntroEntryPoint::UninstallAsync() {
    disposables.Dispose();
    musicHandler.Dispose();
    return {};
}

}  // namespace Contexts::Intro
