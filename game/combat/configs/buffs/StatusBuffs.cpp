/*
 * Implements buffs that change their owner while they last, and buffs that act on it in steps.
 * Shields and locks work in pairs: OnBuffAdded sets something on the owner's components and
 * OnBuffRemoved takes it back, each after calling the base method. The step buffs await a visual,
 * then the damage or heal, then another visual, and return true.
 */
#include "game/combat/configs/buffs/StatusBuffs.h"

#include "engine/frame/Log.h"
#include "game/combat/Player.h"
#include "game/combat/configs/AbilityData.h"
#include "game/shared/RandUtils.h"

#include <stdexcept>

namespace Configs::Abilities {

using Contexts::Game::BuffProgress;
using Engine::Task;

namespace {

/// The points of a shield, multiplied by the strength of the cast and the caster's might.
float CalcShieldPoints(const ShieldPointsBuff& buff, const BuffProgress& data) {
    // A table value of 20, a multiplier of 1.5 and a might of 1.2 give 36. It is worked out once,
    // when the buff is added, so a later change of might doesn't reach a standing shield.
    return buff.GetGradeValue(data.Grade()) * data.Multiplier() * data.Caster()->EquipComponent()->MightMul();
}

}  // namespace

void ShieldBuff::OnBuffAdded(BuffProgress& data, int) const {
    // The index that the caller passes is ignored: this status uses 0.
    BuffConfig::OnBuffAdded(data, 0);
    data.Owner()->HealthComponent()->SetShield(CalcShieldPoints(*this, data));
}

void ShieldBuff::OnBuffRemoved(BuffProgress& data) const {
    BuffConfig::OnBuffRemoved(data);
    data.Owner()->HealthComponent()->SetShield(0);
}

void ColoredShieldBuff::OnLoaded() {
    // OnBuffAdded draws from this list, so an empty one is refused at load and not in the middle
    // of a fight.
    if (randomTypes.empty()) throw std::invalid_argument("randomTypes has to name a colour at least");
}

void ColoredShieldBuff::OnBuffAdded(BuffProgress& data, int visualsIndex) const {
    // Drawn once for each added buff and used for both the look and the shield, so that the two
    // show the same colour.
    const auto type = RandUtils::GetRandomItem(randomTypes);
    if (const int* index = buffAnimatorIndices.TryGet(type)) {
        visualsIndex = *index;
    } else {
        // A colour without an entry costs only its look: the index passed in stays, and the shield
        // is still set.
        Engine::Log::Warning(Name() + " buffAnimatorIndex not found for `" + type + "`");
    }
    BuffConfig::OnBuffAdded(data, visualsIndex);
    data.Owner()->HealthComponent()->SetColoredShield(CalcShieldPoints(*this, data), type);
}

void ColoredShieldBuff::OnBuffRemoved(BuffProgress& data) const {
    BuffConfig::OnBuffRemoved(data);
    data.Owner()->HealthComponent()->SetColoredShield(0, "");
}

Task<bool> DamageOverTimeDebuff::TryHandleStep(int grade, float multiplier, PlayerRef owner, PlayerRef caster) const {
    co_await BeforeImpactionVisual(owner, owner);
    // Whoever cast the buff is passed as the caster, so the hit counts as that player's and not
    // the owner's.
    co_await owner->ModifiyAndApplyDamageAsync(GetGradeValue(grade), multiplier, caster, this);
    co_await BeforeImpactionVisual(owner, owner);  // once more, so that it burns brighter
    co_return true;
}

Task<bool> HealOverTimeBuff::TryHandleStep(int grade, float multiplier, PlayerRef owner, PlayerRef caster) const {
    co_await BeforeImpactionVisual(owner, owner);
    co_await owner->ApplyHealAsync(GetGradeValue(grade), multiplier, caster, this);
    co_await AfterImpactionVisual(owner, owner);
    co_return true;
}

void LockAllAbilitiesDebuff::OnBuffAdded(BuffProgress& data, int visualsIndex) const {
    BuffConfig::OnBuffAdded(data, visualsIndex);
    const auto spells = data.Owner()->AbilitiesComponent();
    // The address of the buff's progress goes along with each spell id, here and in OnBuffRemoved,
    // so a lock is made and lifted in the name of this buff.
    for (const auto& [spell, grade] : spells->Abilities()) spells->LockAbility(spell->Id(), &data);
}

void LockAllAbilitiesDebuff::OnBuffRemoved(BuffProgress& data) const {
    BuffConfig::OnBuffRemoved(data);
    const auto spells = data.Owner()->AbilitiesComponent();
    for (const auto& [spell, grade] : spells->Abilities()) spells->UnlockAbility(spell->Id(), &data);
}

}  // namespace Configs::Abilities
