/*
 * Lets a player's items change its maximum health and the values of hits and heals, and looks up
 * the staff among them. Values run through the items in map order, each item receiving the
 * previous one's result and its own grade. The items and the might multiplier are set on
 * construction and only read afterwards.
 */
#include "game/combat/PlayerEquip.h"

#include "engine/values/Numbers.h"
#include "game/combat/configs/Modifiers.h"
#include "game/combat/configs/StaffConfig.h"

#include <utility>

namespace Contexts::Game {

using Configs::Abilities::IImpactionTypeInfo;
using Configs::Equipment::AEquipmentConfig;
using Configs::Equipment::StaffConfig;

namespace {

/// Passes a value through all items that implement the modifier.
template <class Modifier, class... Arguments>
float Modify(
    const PlayerEquip::ItemGrades& items, float value, float (Modifier::*modify)(int, float, Arguments...) const,
    Arguments... arguments) {
    for (const auto& [item, grade] : items) {
        if (const auto* modifier = dynamic_cast<const Modifier*>(item.Get())) {
            value = (modifier->*modify)(grade, value, arguments...);
        }
    }
    return value;
}

// The defaults stand for having no staff, and `GetStaffGrade` passes the -1 on to its callers.
struct EquippedStaff {
    const StaffConfig* config = nullptr;
    int grade = -1;
};

// The first staff in map order wins; any further one is ignored.
EquippedStaff FindStaff(const PlayerEquip::ItemGrades& items) {
    for (const auto& [item, grade] : items) {
        if (const auto* staff = dynamic_cast<const StaffConfig*>(item.Get())) return {staff, grade};
    }
    return {};
}

}  // namespace

PlayerEquip::PlayerEquip(ItemGrades equipment, float mightMul) : items(std::move(equipment)), mightMul(mightMul) {}

int PlayerEquip::ModifyMaxHealth(int maxHealth) const {
    using Configs::Equipment::IMaxHealthModifier;
    // Rounds once, after the last item, so fractions carry over from item to item. A half goes to
    // the even number: 102.5 becomes 102.
    return Engine::RoundHalfEven(Modify(items, static_cast<float>(maxHealth), &IMaxHealthModifier::ModifyMaxHealth));
}

float PlayerEquip::ModifyGivenDamage(float damage, const IImpactionTypeInfo& damageType) const {
    using Configs::Abilities::IGivenDamageModifier;
    // Might comes before the items, so what they add isn't multiplied: 10 with might 1.5 and an
    // item that adds 5 is 20, not 22.5. The template arguments are spelled out because deduction
    // would find a reference in the member pointer but a plain type in the argument.
    return Modify<IGivenDamageModifier, const IImpactionTypeInfo&>(
        items, damage * mightMul, &IGivenDamageModifier::ModifyGivenDamage, damageType);
}

float PlayerEquip::ModifyTakenDamage(float damage, const IImpactionTypeInfo& damageType) const {
    using Configs::Abilities::ITakenDamageModifier;
    // Might plays no part in damage taken.
    return Modify<ITakenDamageModifier, const IImpactionTypeInfo&>(
        items, damage, &ITakenDamageModifier::ModifyTakenDamage, damageType);
}

float PlayerEquip::ModifyHealValue(float heal, const IImpactionTypeInfo& healType) const {
    using Configs::Abilities::IHealValueModifier;
    return Modify<IHealValueModifier, const IImpactionTypeInfo&>(
        items, heal * mightMul, &IHealValueModifier::ModifyHealValue, healType);
}

bool PlayerEquip::isStaffEquipped() const { return FindStaff(items).config != nullptr; }

Engine::Ref<const Configs::Abilities::StaffAbilityConfig> PlayerEquip::GetStaffAbility() const {
    const auto staff = FindStaff(items);
    return staff.config ? staff.config->StaffAbility() : Engine::Ref<const Configs::Abilities::StaffAbilityConfig>();
}

int PlayerEquip::GetStaffGrade() const { return FindStaff(items).grade; }

std::vector<std::string> PlayerEquip::GetCurrentEquipmentIds() const {
    std::vector<std::string> ids;
    for (const auto& [item, grade] : items) ids.push_back(item->Id());
    return ids;
}

}  // namespace Contexts::Game
