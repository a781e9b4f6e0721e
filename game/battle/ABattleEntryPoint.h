#pragma once

#include "engine/objects/Own.h"
#include "framework/audio/AudioSourceHandler.h"
#include "framework/kernel/IInstaller.h"
#include "game/combat/Player.h"

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// Sets a battle up and takes it down again. What derives from it says who fights.
class ABattleEntryPoint : public Orvex::Kernel::InstallerBehaviour {
public:
    Engine::Task<> InstallAsync() override;
    Engine::Task<> UninstallAsync() override;

protected:
    /// Chooses rival and board.
    virtual void PrepareBattleStart() = 0;
    /// The battle itself. Board and hand are there already.
    virtual Engine::Own<Controllers::GameController> CreateBattle() const = 0;
    // Who else follows the battle, from its beginning to its end.
    virtual Engine::Task<> RegisterFollowersAsync() const { return {}; }
    virtual void UnregisterFollowers() const {}

    Engine::Task<> RegisterControllersAsync() const;
    void UnregisterControllers() const;

    /// The player's own hero, deck and equipment.
    static PlayerInitializeArgs PrepareLocalPlayerArgs();
    /// The rival that was chosen, with this look unless it has one of its own. It may have a name, too.
    static PlayerInitializeArgs PrepareRemotePlayerArgs(Configs::CharacterVariant look, std::string name);

private:
    Orvex::MelodaneSystem::AudioSourceHandler musicHandler;

    BOOST_DESCRIBE_CLASS(ABattleEntryPoint, (Engine::Component), (), (), ())
};

}  // namespace Contexts::Game
