#pragma once

#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"
#include "engine/values/OrderedMap.h"

#include <string>
#include <vector>

namespace Configs::Abilities {
class IImpactionTypeInfo;
class StaffAbilityConfig;
}  // namespace Configs::Abilities
namespace Configs::Equipment {
class AEquipmentConfig;
}

namespace Contexts::Game {

/// A player's equipment, and the might of all its cards.
class PlayerEquip final : public Engine::Object {
public:
    /// Items, mapped to the grades of their cards.
    using ItemGrades = Engine::OrderedMap<Engine::Ref<const Configs::Equipment::AEquipmentConfig>, int>;

    PlayerEquip(ItemGrades equipment, float mightMul);

    const ItemGrades& Items() const { return items; }
    /// Multiplies the damage that the player deals and the healing that it receives.
    float MightMul() const { return mightMul; }

    int ModifyMaxHealth(int maxHealth) const;
    // The items' part in hits and heals; called by `Player`.
    float ModifyGivenDamage(float damage, const Configs::Abilities::IImpactionTypeInfo& damageType) const;
    float ModifyTakenDamage(float damage, const Configs::Abilities::IImpactionTypeInfo& damageType) const;
    float ModifyHealValue(float heal, const Configs::Abilities::IImpactionTypeInfo& healType) const;

    bool isStaffEquipped() const;
    /// Null without a staff.
    Engine::Ref<const Configs::Abilities::StaffAbilityConfig> GetStaffAbility() const;
    /// -1 without a staff.
    int GetStaffGrade() const;
    std::vector<std::string> GetCurrentEquipmentIds() const;

private:
    ItemGrades items;
    float mightMul;
};

}  // namespace Contexts::Game
