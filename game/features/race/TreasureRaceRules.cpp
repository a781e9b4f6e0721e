#include "game/features/race/TreasureRaceRules.h"

#include <algorithm>
#include <limits>
#include <tuple>

namespace Tessaril::Modules::TreasureRace {

using Configs::BotConfig;
using Configs::ScoreForWins;

namespace {

/// Cycles through the list while there are enough wins for the next entry.
void Consume(const std::vector<ScoreForWins>& list, int availableWins, BotSteps& steps) {
    if (list.empty()) return;
    for (std::size_t i = 0;; ++i) {
        const auto& entry = list[i % list.size()];
        if (entry.wins <= 0 || entry.wins > availableWins - steps.ConsumedWins) return;
        steps.ConsumedWins += entry.wins;
        steps.Steps += entry.scoreMul;
    }
}

void UpdateFinished(PlayerData& player, int targetScore) {
    player.Score = std::clamp(player.Score, 0, targetScore);
    player.IsFinished = player.Score >= targetScore;
}

}  // namespace

BotSteps CalcScoreStepsForBotWins(const BotConfig& config, int totalWins) {
    BotSteps steps;
    Consume(config.ScoreForFirstWins(), std::min(totalWins, config.FirstWinsCount()), steps);
    if (totalWins < config.FirstWinsCount()) return steps;
    steps.ConsumedWins = config.FirstWinsCount();
    Consume(config.ScoreForCycledWins(), totalWins, steps);
    return steps;
}

Engine::TimeSpan CalcInterval(const BotConfig& config, const BotData& bot) {
    return bot.ConsumedWins > config.FirstWinsCount() ? config.IntervalForCycledWins() : config.IntervalForFirstWins();
}

void CalcScoreForBot(const BotConfig& config, int scoreStep, const TreasureRacePersistentData& race, BotData& bot) {
    const auto total = CalcScoreStepsForBotWins(config, race.TotalWins);
    const int steps = total.Steps - CalcScoreStepsForBotWins(config, bot.ConsumedWins).Steps;
    if (steps >= 1) {
        bot.ConsumedWins = total.ConsumedWins;
        bot.Player.Score += scoreStep * steps;
    }
    const auto interval = CalcInterval(config, bot);
    while (interval > Engine::TimeSpan() && interval < race.TotalOffline - bot.ConsumedOffline) {
        bot.ConsumedOffline += interval;
        bot.Player.Score += scoreStep;
    }
}

void UpdatePlaces(TreasureRacePersistentData& race, int targetScore) {
    auto& player = race.Player;
    if (!player.IsFinished) {
        UpdateFinished(player, targetScore);
        player.Place = 1 + static_cast<int>(std::ranges::count_if(race.Bots, [&](const BotData& bot) {
                           return bot.Player.IsFinished || bot.Player.Score > player.Score;
                       }));
    }
    std::ranges::sort(race.Bots, {}, [](const BotData& bot) {
        const auto& racer = bot.Player;
        return std::tuple(racer.IsFinished ? racer.Place : std::numeric_limits<int>::max(), -racer.Score, racer.Place);
    });
    int rank = 0;
    for (auto& bot : race.Bots) {
        auto& rival = bot.Player;
        ++rank;
        if (rival.IsFinished) continue;
        UpdateFinished(rival, targetScore);
        rival.Place = player.IsFinished || player.Score >= rival.Score ? rank + 1 : rank;
    }
}

}  // namespace Tessaril::Modules::TreasureRace
