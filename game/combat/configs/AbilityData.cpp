/*
 * Answers questions about an ability by searching its impactions first and its buffs second.
 * GetAllFormattedArgs runs that search for each attribute and formats what it finds for use in
 * texts.
 */
#include "game/combat/configs/AbilityData.h"

#include "game/combat/configs/BuffConfig.h"
#include "game/combat/configs/ImpactionConfig.h"
#include "game/shared/Localization.h"

#include <algorithm>

#include <boost/mp11.hpp>

namespace Configs::Abilities {

const std::string& ImpactionTypeOf(const Engine::Ref<AbilityData>& owner) {
    // Static, so that the returned reference stays valid after the call.
    static const std::string none;
    return owner ? owner->ImpactionType() : none;
}

int AbilityData::CalcGradesCount() const {
    int count = 0;
    // An entry without a grade count is taken as 0. Counts of 3 and 5 give 5, and an ability
    // without entries gives 0.
    for (const auto& impaction : impactions) count = std::max(count, impaction->GradesCount().value_or(0));
    for (const auto& buff : buffs) count = std::max(count, buff->GradesCount().value_or(0));
    return count;
}

std::optional<float> AbilityData::GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const {
    for (const auto& impaction : impactions) {
        if (const auto value = impaction->GetAttr(attr, grade, mul, mode)) return value;
    }
    for (const auto& buff : buffs) {
        if (const auto value = buff->GetAttr(attr, grade, mul, mode)) return value;
    }
    // Resets whatever mode the failed attempts may have left behind.
    mode = AttrShowMode::None;
    return std::nullopt;
}

std::map<std::string, std::string> AbilityData::GetAllFormattedArgs(int grade, float mul) const {
    std::map<std::string, std::string> args;
    // Visits the enumerators at compile time, so a new described attribute is picked up without a
    // change here. Attributes without a value get no argument.
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<AbilityAttr>>([&](auto attr) {
        AttrShowMode mode{};
        if (const auto value = GetAttr(attr.value, grade, mul, mode)) {
            args[attr.name] = GameUtils::FormatAttrValue(*value, mode);
        }
    });
    args["Title"] = GameUtils::SafeGetLocalizedString(textTitle);
    return args;
}

}  // namespace Configs::Abilities
