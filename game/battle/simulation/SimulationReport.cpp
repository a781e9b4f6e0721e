/*
 * Formats the battle statistics as readable text, from a single ability up to the whole report.
 * Each level builds on the text of the one below, and nothing is changed on the way.
 */
#include "game/battle/simulation/SimulationReport.h"

#include "engine/values/Format.h"
#include "engine/values/TimeSpan.h"

#include <cmath>

namespace Configs {

using Engine::Format;

std::string SimulationAbilityInfo::ToText() const {
    // An ability that was not cast gets 0 instead of a division by zero. A value of 25 over 4
    // casts gives 6.25, shown as 6.
    const float average = Count > 0 ? std::nearbyint(Value / static_cast<float>(Count)) : 0;
    return Format("{0} {1} {2} {3}", Id, Value, Count, average);
}

std::string SimulationPlayerInfo::ToText() const {
    std::string text = Name + "\n\nSpecials:\n";
    for (const auto& special : Special) text += special.ToText() + "\n";
    text += "\nDeck:\n";
    for (const auto& ability : Deck) text += ability.ToText() + "\n";
    return text + Format("Chip damage: {0}\nTotal damage: {1}\nTotal heal: {2}", ChipDamage, TotalDamage, TotalHeal);
}

std::string SimulationReportInfo::ToText() const {
    return Player1Info.ToText() + "\n\n\n" + Player2Info.ToText() + "\n\n\n" +
           Format(
               "Winner: {0}\nDuration: {1}\nMoves: {2}", static_cast<Contexts::Game::Controllers::PlayerType>(Winner),
               Engine::TimeSpan::FromSeconds(DurationInSeconds), MovesCount);
}

}  // namespace Configs
