#pragma once

#include "game/battle/PlayerType.h"

#include <memory>
#include <string>
#include <utility>

namespace Contexts::Game {
class BuffProgress;
}

/// Events of the players' spells, staffs and buffs.
namespace Contexts::Game::GameEvents {

// Spells.
/// Consumed chips have charged a spell. `Multiplier` is how strongly it would be cast now; 0 while it isn't ready.
struct AbilityChipsCollectedEvent {
    Controllers::PlayerType OwnerType = Controllers::PlayerType::None;
    std::string AbilityId;
    int ChipsCount = 0;
    int Multiplier = 0;
};
/// A ready spell is being cast.
struct AbilityConsumedEvent {
    Controllers::PlayerType OwnerType = Controllers::PlayerType::None;
    std::string AbilityId;
    int Multiplier = 0;
};
struct AbilityLockChangedEvent {
    Controllers::PlayerType OwnerType = Controllers::PlayerType::None;
    std::string AbilityId;
    bool Locked = false;
};
/// Requests the description of a spell or staff.
struct ShowAbilityInfoEvent {
    std::string AbilityId;
    int Grade = 0;
    float MightMul = 0;
    Controllers::PlayerType OwnerType = Controllers::PlayerType::LocalPlayer;
};

// Staffs.
struct StaffProgressChangedEvent {
    StaffProgressChangedEvent() = default;
    /// A `visualProgress` of 0 means that it is the same as `progress`.
    StaffProgressChangedEvent(
        Controllers::PlayerType owner, std::string abilityId, float progress, float visualProgress = 0)
        : OwnerType(owner),
          AbilityId(std::move(abilityId)),
          Progress(progress),
          VisualProgress(visualProgress == 0 ? progress : visualProgress) {}

    Controllers::PlayerType OwnerType = Controllers::PlayerType::None;
    std::string AbilityId;
    float Progress = 0;
    float VisualProgress = 0;
};
struct StaffConsumedEvent {
    Controllers::PlayerType OwnerType = Controllers::PlayerType::None;
    std::string AbilityId;
};
struct UIStaffClickedEvent {
    Controllers::PlayerType OwnerType = Controllers::PlayerType::None;
    std::string AbilityId;
};
struct UIStaffLongTapEvent {
    std::string AbilityId;
};

// Buffs.
struct BuffAddedEvent {
    std::shared_ptr<BuffProgress> Progress;
};
struct BuffBlockedEvent {
    std::shared_ptr<BuffProgress> Progress;
};
struct BuffStepsChangedEvent {
    std::shared_ptr<BuffProgress> Progress;
};
struct BuffAppliedEvent {
    std::shared_ptr<BuffProgress> Progress;
};
struct BuffRemovedEvent {
    std::shared_ptr<BuffProgress> Progress;
};

}  // namespace Contexts::Game::GameEvents
