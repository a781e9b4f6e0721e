#pragma once

#include "game/battle/GameStateMachineBlackboard.h"

/// Reports battles to analytics.
namespace Contexts::Game::Actions {

void ReportBattleStart(const Controllers::GameStateMachineBlackboard& battle);
void ReportBattleFinish(const Controllers::GameStateMachineBlackboard& battle);

}  // namespace Contexts::Game::Actions
