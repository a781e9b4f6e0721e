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

/// A player's staff: chips of all colours charge it, over as many turns as it takes.
class PlayerStaff final : public Engine::Object {
public:
    /// Without an ability it never charges.
    PlayerStaff(Controllers::PlayerType ownerType, Engine::Ref<const Configs::Abilities::StaffAbilityConfig> ability);

    Engine::Ref<const Configs::Abilities::StaffAbilityConfig> Ability() const { return ability; }

    /// Layers that are consumed from now on count together: each one more makes all of them worth a fifth more.
    void OnGridProccessingStarted();
    void Collect(const Controllers::LayerInfo& layerInfo);

    // From 0 to 1. What is shown is full one chip before the staff is ready.
    float CalcStaffProgress() const;
    float CalcStaffVisualProgress() const;
    bool IsStaffReady() const;
    /// Takes the charge of a ready staff.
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
