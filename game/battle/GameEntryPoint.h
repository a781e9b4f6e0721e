#pragma once

#include "engine/objects/Own.h"
#include "framework/audio/AudioSourceHandler.h"
#include "framework/kernel/IInstaller.h"

#include <boost/describe/class.hpp>

namespace Contexts::Game {

class PracticeTurns;

/// Sets a duel up and takes it down again.
class GameEntryPoint final : public Orvex::Kernel::InstallerBehaviour {
public:
    Engine::Task<> InstallAsync() override;
    Engine::Task<> UninstallAsync() override;

private:
    static Engine::Task<> RegisterControllersAsync();
    static void UnregisterControllers();

    Engine::Own<PracticeTurns> turns;
    Orvex::MelodaneSystem::AudioSourceHandler musicHandler;

    BOOST_DESCRIBE_CLASS(GameEntryPoint, (Engine::Component), (), (), ())
};

}  // namespace Contexts::Game
