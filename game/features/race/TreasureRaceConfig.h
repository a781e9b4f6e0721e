#pragma once

#include "engine/drawing/Sprite.h"
#include "engine/values/TimeSpan.h"
#include "game/meta/rewards/ArenaProgressRewardConfig.h"

#include <string>
#include <vector>

#include <boost/describe.hpp>

namespace Tessaril::Modules::TreasureRace::Configs {

/// The map of a race. The race's live event has the same name.
class MapConfig final : public Engine::Asset {
public:
    using Reward = Engine::Ref<const ::Configs::ArenaProgressRewardConfig>;

    const std::string& MapId() const { return Name(); }
    /// The distance to the treasure, in cups.
    int TargetScore() const { return targetScore; }
    /// The rewards for the first place, the second and so on.
    const std::vector<Reward>& RewardForPlace() const { return rewardForPlace; }

private:
    int targetScore = 0;
    std::vector<Reward> rewardForPlace;

    BOOST_DESCRIBE_CLASS(MapConfig, (Engine::Asset), (), (), (targetScore, rewardForPlace))
};

/// A rival moves `scoreMul` steps for every `wins` wins of the player. A step is worth as many cups as a win.
struct ScoreForWins {
    int wins = 1;
    int scoreMul = 1;
};
BOOST_DESCRIBE_STRUCT(ScoreForWins, (), (wins, scoreMul))

/// How a rival moves: with the player's wins and with time. The first wins have values of their own.
class BotConfig final : public Engine::Asset {
public:
    const std::string& BotId() const { return Name(); }
    int FirstWinsCount() const { return firstWinsCount; }
    // Each list repeats from its beginning.
    const std::vector<ScoreForWins>& ScoreForFirstWins() const { return scoreForFirstWins; }
    const std::vector<ScoreForWins>& ScoreForCycledWins() const { return scoreForCycledWins; }
    // The time for one step; zero if the rival doesn't move with time.
    Engine::TimeSpan IntervalForFirstWins() const { return Engine::TimeSpan::FromHours(hoursIntervalForFirstWins); }
    Engine::TimeSpan IntervalForCycledWins() const { return Engine::TimeSpan::FromHours(hoursIntervalForCycledWins); }

private:
    int firstWinsCount = 3;
    std::vector<ScoreForWins> scoreForFirstWins;
    std::vector<ScoreForWins> scoreForCycledWins;
    float hoursIntervalForFirstWins = 0;
    float hoursIntervalForCycledWins = 0;

    BOOST_DESCRIBE_CLASS(
        BotConfig, (Engine::Asset), (), (),
        (firstWinsCount, scoreForFirstWins, scoreForCycledWins, hoursIntervalForFirstWins, hoursIntervalForCycledWins))
};

class TreasureRaceConfig final : public Engine::Asset {
public:
    /// Including the player.
    int PlayersCount() const { return playersCount; }
    /// After this number of losses, the next win doesn't move the rivals.
    int LoseCountSkipper() const { return loseCountSkipper; }
    /// Nor does every n-th win in a row.
    int WinsInRowSkipper() const { return winsInRowSkipper; }
    /// The first map whose live event is running is used.
    const std::vector<Engine::Ref<MapConfig>>& Maps() const { return maps; }
    const std::vector<Engine::Ref<BotConfig>>& Bots() const { return bots; }
    const std::vector<Engine::Ref<Engine::Sprite>>& Avatars() const { return avatars; }

    std::string FindProblem() const;

private:
    int playersCount = 0;
    int loseCountSkipper = 3;
    int winsInRowSkipper = 3;
    std::vector<Engine::Ref<MapConfig>> maps;
    std::vector<Engine::Ref<BotConfig>> bots;
    std::vector<Engine::Ref<Engine::Sprite>> avatars;

    BOOST_DESCRIBE_CLASS(
        TreasureRaceConfig, (Engine::Asset), (), (),
        (playersCount, loseCountSkipper, winsInRowSkipper, maps, bots, avatars))
};

}  // namespace Tessaril::Modules::TreasureRace::Configs
