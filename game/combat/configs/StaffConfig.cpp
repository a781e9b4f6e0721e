#include "game/combat/configs/StaffConfig.h"

#include "game/shared/Localization.h"

namespace Configs::Equipment {

std::string StaffConfig::TitleText() const { return GameUtils::SafeGetLocalizedString(staffAbility->TextTitle()); }
std::string StaffConfig::DescriptionText() const {
    return GameUtils::SafeGetLocalizedString(staffAbility->TextDescription());
}

}  // namespace Configs::Equipment
