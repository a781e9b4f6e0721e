#include "ui/lobby/LobbyEntryPoint.h"

#include "framework/audio/Melodane.h"
#include "framework/events/EventRouter.h"
#include "game/shared/Sounds.h"
#include "ui/lobby/LobbyEvents.h"

namespace Contexts::Lobby {

using Orvex::EventRouting::EventRouter;

Engine::Task<> LobbyEntryPoint::InstallAsync() {
    EventRouter::Singleton()->Publish(LobbyEvents::LobbyWillInstallEvent());
    Engine::Log::Message("Lobby Started");
    fsm = Engine::Make<LobbyStateMachine>();
    fsm->Build();
    fsm->Start();
    EventRouter::Singleton()->Publish(LobbyEvents::LobbyInstalledEvent());
    musicHandler = Orvex::MelodaneSystem::Melodane::Singleton()->Play(Music::Ambient, true);
    return {};
}

Engine::Task<> LobbyEntryPoint::UninstallAsync() {
    if (fsm) fsm->Stop();
    musicHandler.Dispose();
    return {};
}

}  // namespace Contexts::Lobby
