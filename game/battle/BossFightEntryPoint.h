#pragma once

#include "game/battle/ABattleEntryPoint.h"

namespace Contexts::Game {

/// A fight against the boss whose portal the player has entered.
class BossFightEntryPoint final : public ABattleEntryPoint {
protected:
    void PrepareBattleStart() override;
    Engine::Own<Controllers::GameController> CreateBattle() const override;
    Engine::Task<> RegisterExtraControllersAsync() const override;
    void UnregisterExtraControllers() const override;

private:
    BOOST_DESCRIBE_CLASS(BossFightEntryPoint, (ABattleEntryPoint), (), (), ())
};

}  // namespace Contexts::Game
