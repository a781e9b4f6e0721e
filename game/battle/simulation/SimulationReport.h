#pragma once

#include "game/battle/PlayerType.h"

#include <string>
#include <vector>

#include <boost/describe.hpp>

namespace Configs {

// Statistics of a battle. Their names are part of the report's file format.

struct SimulationAbilityInfo {
    std::string Id = "<none>";
    float Value = 0;  // damage and healing together
    int Count = 0;    // how often it was cast

    std::string ToText() const;
};
BOOST_DESCRIBE_STRUCT(SimulationAbilityInfo, (), (Id, Value, Count))

struct SimulationPlayerInfo {
    std::string Name = "Unknown";
    std::vector<SimulationAbilityInfo> Special{1};  // the staff
    std::vector<SimulationAbilityInfo> Deck{5};
    float ChipDamage = 0;  // by merges
    float TotalDamage = 0;
    float TotalHeal = 0;

    std::string ToText() const;
};
BOOST_DESCRIBE_STRUCT(SimulationPlayerInfo, (), (Name, Special, Deck, ChipDamage, TotalDamage, TotalHeal))

struct SimulationReportInfo {
    SimulationPlayerInfo Player1Info;
    SimulationPlayerInfo Player2Info;
    int Winner = -1;  // a `PlayerType`
    float DurationInSeconds = 0;
    int MovesCount = 0;  // number of turns

    std::string ToText() const;
};
BOOST_DESCRIBE_STRUCT(SimulationReportInfo, (), (Player1Info, Player2Info, Winner, DurationInSeconds, MovesCount))

}  // namespace Configs
