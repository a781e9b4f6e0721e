#pragma once

#include "game/battle/ABattleEntryPoint.h"

namespace Contexts::Game {

/// A duel against the rival whom the arena has chosen.
class GameEntryPoint final : public ABattleEntryPoint {
protected:
    void PrepareBattleStart() override;
    Engine::Own<Controllers::GameController> CreateBattle() const override;

private:
    BOOST_DESCRIBE_CLASS(GameEntryPoint, (ABattleEntryPoint), (), (), ())
};

}  // namespace Contexts::Game
