#pragma once

#include "game/features/race/TreasureRaceConfig.h"
#include "game/features/race/TreasureRacePersistentData.h"

/// How a race is sailed. A step is as many cups as a win brings the player.
namespace Tessaril::Modules::TreasureRace {

struct BotSteps {
    int Steps = 0;
    int ConsumedWins = 0;
};
/// What so many wins of the player are worth to a rival, from the race's beginning.
BotSteps CalcScoreStepsForBotWins(const Configs::BotConfig& config, int totalWins);

/// The time in which a rival makes a step by itself; none when it doesn't.
Engine::TimeSpan CalcInterval(const Configs::BotConfig& config, const BotData& bot);

/// Moves a rival by the wins and the time that have come since its last step.
void CalcScoreForBot(
    const Configs::BotConfig& config, int scoreStep, const TreasureRacePersistentData& race, BotData& bot);

/// Gives everybody a place. Who has arrived keeps it; among equals, the player is ahead, then who was it before.
void UpdatePlaces(TreasureRacePersistentData& race, int targetScore);

}  // namespace Tessaril::Modules::TreasureRace
