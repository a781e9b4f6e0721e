#pragma once

#include "engine/drawing/Sprite.h"
#include "engine/values/OrderedMap.h"
#include "game/combat/Player.h"
#include "game/meta/ArenaConfig.h"

#include <boost/describe/class.hpp>

namespace Configs {

/// A side of a duel between two bots.
struct SimulatePlayerData {
    int heroLevel = 0;
    float mightBounus = 0;
    Engine::Ref<const BotAIData> ai;
    Engine::OrderedMap<Engine::Ref<const Abilities::DeckAbilityConfig>, int> abilities;  // with their grades
    Engine::OrderedMap<Engine::Ref<const Equipment::AEquipmentConfig>, int> equipment;

    float MightMul() const { return 1 + mightBounus; }
};
BOOST_DESCRIBE_STRUCT(SimulatePlayerData, (), (heroLevel, mightBounus, ai, abilities, equipment))

/// The opponents and the arena of the scene "Simulation". `tools/duels` changes them between duels.
class SimulationConfig final : public Engine::Asset {
public:
    Engine::OptionalRef<Engine::Sprite> icon;
    Engine::Ref<const ArenaConfig> arenaData;
    float simulationSpeed = 1;
    SimulatePlayerData player1Data;
    SimulatePlayerData player2Data;

private:
    BOOST_DESCRIBE_CLASS(
        SimulationConfig, (Engine::Asset), (icon, arenaData, simulationSpeed, player1Data, player2Data), (), ())
};

}  // namespace Configs
