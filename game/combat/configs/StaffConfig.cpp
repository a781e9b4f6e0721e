/*
 * Checks a staff's ability when its asset is loaded, and takes the title and description of the
 * staff from that ability.
 */
#include "game/combat/configs/StaffConfig.h"

#include "game/shared/Localization.h"

#include <stdexcept>

namespace Configs::Equipment {

void StaffConfig::OnLoaded() {
    // A count of 1 passes; 0 or less throws, naming the ability.
    if (staffAbility->StaffCondition().ChipsCount() >= 1) return;
    throw std::invalid_argument("staffCondition.chipsCount of " + staffAbility->Id() + " has to be 1 or more");
}

std::string StaffConfig::TitleText() const { return GameUtils::SafeGetLocalizedString(staffAbility->TextTitle()); }
std::string StaffConfig::DescriptionText() const {
    return GameUtils::SafeGetLocalizedString(staffAbility->TextDescription());
}

}  // namespace Configs::Equipment
