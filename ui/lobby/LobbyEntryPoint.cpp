#include "ui/lobby/LobbyEntryPoint.h"

#include "framework/audio/Melodane.h"
#include "framework/events/EventRouter.h"
#include "framework/forms/FormManager.h"
#include "game/shared/Sounds.h"
#include "ui/lobby/LobbyEvents.h"
#include "ui/lobby/forms/LobbyTabsForm.h"

namespace Contexts::Lobby {

using Orvex::EventRouting::EventRouter;

Engine::Task<> LobbyEntryPoint::InstallAsync() {
    EventRouter::Singleton()->Publish(LobbyEvents::LobbyWillInstallEvent());
    Engine::Log::Message("Lobby Started");
    fsm = Engine::Make<LobbyStateMachine>();
    fsm->Build();
    fsm->Start();
    EventRouter::Singleton()->Publish(LobbyEvents::LobbyInstalledEvent());
    // The scene starts out with the arena's tab, but after a boss fight the player returns to the portals.
    const auto tabs = Orvex::FormManagement::FormManager::Singleton()->GetForm<UI::Forms::LobbyTabsForm>();
    if (tabs && tabs->LatestLobbyTab() != UI::Forms::LobbyTabType::PvP) {
        EventRouter::Singleton()->Publish(LobbyEvents::LobbyTabChangedEvent{tabs->LatestLobbyTab()});
    }
    musicHandler = Orvex::MelodaneSystem::Melodane::Singleton()->Play(Music::Ambient, true);
    return {};
}

Engine::Task<> LobbyEntryPoint::UninstallAsync() {
    if (fsm) fsm->Stop();
    // Tutorials can leave the lobby, too, without closing the tab bar. It would cover the next scene.
    Orvex::FormManagement::CloseForm<UI::Forms::LobbyTabsForm>(*Orvex::FormManagement::FormManager::Singleton());
    musicHandler.Dispose();
    return {};
}

}  // namespace Contexts::Lobby
