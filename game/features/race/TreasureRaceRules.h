#pragma once

#include "game/features/race/TreasureRaceConfig.h"
#include "game/features/race/TreasureRacePersistentData.h"

/// The rules of a race. A step is the number of cups that the player gets for a win.
namespace Tessaril::Modules::TreasureRace {

struct BotSteps {
    int Steps = 0;
    int ConsumedWins = 0;
};
/// Calculates the steps that a rival makes for `totalWins` wins of the player since the race began.
BotSteps CalcScoreStepsForBotWins(const Configs::BotConfig& config, int totalWins);

/// The time after which a rival makes a step without any wins; zero if it never does.
Engine::TimeSpan CalcInterval(const Configs::BotConfig& config, const BotData& bot);

/// Moves a rival for the wins and the time that haven't been counted for it yet.
void CalcScoreForBot(
    const Configs::BotConfig& config, int scoreStep, const TreasureRacePersistentData& race, BotData& bot);

/// Updates all places. Finishers keep theirs. On equal scores, the player is ahead and the rivals keep their order.
void UpdatePlaces(TreasureRacePersistentData& race, int targetScore);

}  // namespace Tessaril::Modules::TreasureRace
