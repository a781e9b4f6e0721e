#pragma once

#include "framework/audio/AudioSourceHandler.h"
#include "framework/kernel/IInstaller.h"
#include "game/combat/Player.h"

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// Sets a duel up and takes it down again.
class GameEntryPoint final : public Orvex::Kernel::InstallerBehaviour {
public:
    Engine::Task<> InstallAsync() override;
    Engine::Task<> UninstallAsync() override;

private:
    static Engine::Task<> RegisterControllersAsync();
    static void UnregisterControllers();
    /// The player's own hero, deck and equipment.
    static PlayerInitializeArgs PrepareLocalPlayerArgs();
    /// The rival whom the arena has chosen.
    static PlayerInitializeArgs PrepareRemotePlayerArgs();

    Orvex::MelodaneSystem::AudioSourceHandler musicHandler;

    BOOST_DESCRIBE_CLASS(GameEntryPoint, (Engine::Component), (), (), ())
};

}  // namespace Contexts::Game
