#pragma once

#include "engine/drawing/Sprite.h"
#include "engine/values/TimeSpan.h"
#include "game/meta/rewards/ArenaProgressRewardConfig.h"

#include <string>
#include <vector>

#include <boost/describe.hpp>

namespace Tessaril::Modules::TreasureRace::Configs {

/// Where a race leads. Its name is also that of its live event.
class MapConfig final : public Engine::Asset {
public:
    using Reward = Engine::Ref<const ::Configs::ArenaProgressRewardConfig>;

    const std::string& MapId() const { return Name(); }
    /// The way to the treasure, in cups.
    int TargetScore() const { return targetScore; }
    /// For the first place, the second and so on.
    const std::vector<Reward>& RewardForPlace() const { return rewardForPlace; }

private:
    int targetScore = 0;
    std::vector<Reward> rewardForPlace;

    BOOST_DESCRIBE_CLASS(MapConfig, (Engine::Asset), (), (), (targetScore, rewardForPlace))
};

/// So many wins of the player bring a rival so many steps on. A step is what a win brings the player.
struct ScoreForWins {
    int wins = 1;
    int scoreMul = 1;
};
BOOST_DESCRIBE_STRUCT(ScoreForWins, (), (wins, scoreMul))

/// How a rival sails: with the player's wins and with time, first in one way, after some wins in another.
class BotConfig final : public Engine::Asset {
public:
    const std::string& BotId() const { return Name(); }
    int FirstWinsCount() const { return firstWinsCount; }
    // Each list begins anew at its end.
    const std::vector<ScoreForWins>& ScoreForFirstWins() const { return scoreForFirstWins; }
    const std::vector<ScoreForWins>& ScoreForCycledWins() const { return scoreForCycledWins; }
    // The time for one step; without one, time brings nothing.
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
    /// With the player.
    int PlayersCount() const { return playersCount; }
    /// After so many losses, the next win doesn't move the rivals.
    int LoseCountSkipper() const { return loseCountSkipper; }
    /// Nor does each so manieth win in a row.
    int WinsInRowSkipper() const { return winsInRowSkipper; }
    /// The first whose time has come is sailed.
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
