#pragma once

#include "engine/objects/Own.h"
#include "framework/audio/AudioSourceHandler.h"
#include "framework/kernel/IInstaller.h"
#include "game/combat/Player.h"

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// Sets up a battle and tears it down again. Derived classes decide who fights.
class ABattleEntryPoint : public Orvex::Kernel::InstallerBehaviour {
public:
    Engine::Task<> InstallAsync() override;
    Engine::Task<> UninstallAsync() override;

protected:
    /// Chooses rival and board.
    virtual void PrepareBattleStart() = 0;
    /// Creates the battle itself. The controllers of the board and the hand already exist.
    virtual Engine::Own<Controllers::GameController> CreateBattle() const = 0;
    // Further controllers that live as long as the battle.
    virtual Engine::Task<> RegisterExtraControllersAsync() const { return {}; }
    virtual void UnregisterExtraControllers() const {}

    Engine::Task<> RegisterControllersAsync() const;
    void UnregisterControllers() const;

    /// The player's own hero, deck and equipment.
    static PlayerInitializeArgs PrepareLocalPlayerArgs();
    /// Describes the chosen rival. `character` and `name` apply unless its configuration sets its own.
    static PlayerInitializeArgs PrepareRemotePlayerArgs(Configs::CharacterVariant character, std::string name);

private:
    Orvex::MelodaneSystem::AudioSourceHandler musicHandler;

    BOOST_DESCRIBE_CLASS(ABattleEntryPoint, (Engine::Component), (), (), ())
};

}  // namespace Contexts::Game
