#pragma once

#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"
#include "game/battle/PlayerType.h"
#include "game/battle/rules/StackInfo.h"

#include <vector>

namespace Configs::Abilities {
class StaffAbilityConfig;
}

namespace Contexts::Game {

/// A player's staff. Chips of any colour charge it, and it keeps its charge from turn to turn.
class PlayerStaff final : public Engine::Object {
public:
    /// A staff without an ability never charges.
    PlayerStaff(Controllers::PlayerType ownerType, Engine::Ref<const Configs::Abilities::StaffAbilityConfig> ability);

    Engine::Ref<const Configs::Abilities::StaffAbilityConfig> Ability() const { return ability; }

    /// Starts a new group of consumed layers. Each layer after the first makes the whole group worth a fifth more.
    void OnGridProccessingStarted();
    void Collect(const Controllers::LayerInfo& layerInfo);

    // From 0 to 1. The displayed progress is already full one chip before the staff is ready.
    float CalcStaffProgress() const;
    float CalcStaffVisualProgress() const;
    bool IsStaffReady() const;
    /// Uses up the charge and sets `multiplier` to its strength. Returns false if the staff isn't ready.
    bool TryConsumeStaff(float& multiplier);
    /// For the debug console.
    void ForceChargeStaff();

private:
    float CalcTotal() const;

    Engine::Ref<const Configs::Abilities::StaffAbilityConfig> ability;
    Controllers::PlayerType ownerType;
    std::vector<std::vector<Controllers::LayerInfo>> collectedLayers;
};

}  // namespace Contexts::Game
