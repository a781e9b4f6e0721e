#pragma once

#include "framework/audio/AudioSourceHandler.h"
#include "framework/kernel/IInstaller.h"
#include "ui/lobby/LobbyStateMachine.h"

namespace Contexts::Lobby {

/// Opens the lobby, and closes it when the player leaves for a battle.
class LobbyEntryPoint final : public Orvex::Kernel::InstallerBehaviour {
public:
    Engine::Task<> InstallAsync() override;
    Engine::Task<> UninstallAsync() override;

private:
    Engine::Own<LobbyStateMachine> fsm;
    Orvex::MelodaneSystem::AudioSourceHandler musicHandler;

    BOOST_DESCRIBE_CLASS(LobbyEntryPoint, (Engine::Component), (), (), ())
};

}  // namespace Contexts::Lobby
