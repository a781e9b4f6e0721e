/*
 * Charges a staff with the chips of consumed layers, kept in groups so that larger groups earn a
 * bonus. Progress isn't stored but computed from all the groups each time, and consuming the staff
 * clears them.
 */
#include "game/combat/PlayerStaff.h"

#include "game/battle/events/AbilityEvents.h"
#include "game/battle/events/Announce.h"
#include "game/combat/configs/AbilityData.h"

#include <algorithm>

namespace Contexts::Game {

using Configs::Abilities::StaffAbilityConfig;

PlayerStaff::PlayerStaff(Controllers::PlayerType ownerType, Engine::Ref<const StaffAbilityConfig> ability)
    : ability(ability), ownerType(ownerType) {}

void PlayerStaff::OnGridProccessingStarted() { collectedLayers.emplace_back(); }

void PlayerStaff::Collect(const Controllers::LayerInfo& layerInfo) {
    if (!ability) return;
    // `back()` needs a group, and there is none at first or after the staff has been consumed.
    if (collectedLayers.empty()) OnGridProccessingStarted();
    collectedLayers.back().push_back(layerInfo);
    Announce(GameEvents::StaffProgressChangedEvent{
        ownerType, ability->Id(), CalcStaffProgress(), CalcStaffVisualProgress()});
}

float PlayerStaff::CalcTotal() const {
    constexpr float BonusPerExtraLayer = 0.2f;
    float total = 0;
    for (const auto& group : collectedLayers) {
        int chips = 0;
        for (const auto& layer : group) chips += layer.ChipsCount;
        const auto extraLayers = static_cast<float>(static_cast<int>(group.size()) - 1);
        // Layers of 3 and 4 chips in one group are worth 7 * 1.2 = 8.4, in two groups just 7. An
        // empty group adds 0, as it has no chips.
        total += static_cast<float>(chips) * (1 + BonusPerExtraLayer * extraLayers);
    }
    return total;
}

float PlayerStaff::CalcStaffProgress() const {
    if (!ability) return 0;
    return std::clamp(CalcTotal() / static_cast<float>(ability->StaffCondition().ChipsCount()), 0.0f, 1.0f);
}

float PlayerStaff::CalcStaffVisualProgress() const {
    if (!ability) return 0;
    const float total = CalcTotal();
    const auto visualMax = static_cast<float>(ability->StaffCondition().ChipsCount() - 1);
    if (total > visualMax) return 1;
    // With 10 chips required, a total of 4.5 shows as 0.5 while the real progress is 0.45. The
    // check avoids dividing by 0 when a single chip is enough.
    return visualMax > 0 ? total / visualMax : 0;
}

bool PlayerStaff::IsStaffReady() const { return CalcStaffProgress() >= 1; }

bool PlayerStaff::TryConsumeStaff(float& multiplier) {
    multiplier = 0;
    if (!IsStaffReady()) return false;
    // Has to be read before the layers are cleared, after which the progress is 0.
    multiplier = CalcStaffProgress();
    collectedLayers.clear();
    Announce(GameEvents::StaffConsumedEvent{ownerType, ability->Id()});
    return true;
}

void PlayerStaff::ForceChargeStaff() {
    if (!ability || IsStaffReady()) return;
    // A group of one layer gets no bonus, so it is worth exactly the required count and fills the
    // staff whatever was collected before.
    collectedLayers.push_back({{"FakeLayer", ability->StaffCondition().ChipsCount()}});
}

}  // namespace Contexts::Game
