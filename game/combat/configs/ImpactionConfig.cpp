/*
 * Gives immediate effects their common parts: the colour, the source ability, and the visuals and
 * waits that a derived class can place around its hit in `ApplyAsync`. The visual steps pass this
 * asset's configuration to the same helpers that buffs use, and those accept a null one.
 * `AmountImpaction` adds the number from its table as an attribute.
 */
#include "game/combat/configs/ImpactionConfig.h"

#include "game/combat/configs/AbilityData.h"
#include "game/combat/configs/EffectVisuals.h"
#include "game/combat/visuals/AbilityVisualConfig.h"

namespace Configs::Abilities {

using Engine::Ref;
using Engine::Task;

const std::string& ImpactionConfig::ImpactionType() const { return ImpactionTypeOf(owner); }

Ref<const AbilityData> ImpactionConfig::SourceAbility() const { return owner; }

// The fallback for attributes that an impaction doesn't have. It sets `mode` as well, so an
// override that delegates here leaves no stale value in it.
std::optional<float> ImpactionConfig::GetAttr(AbilityAttr, int, float, AttrShowMode& mode) const {
    mode = AttrShowMode::None;
    return std::nullopt;
}

Task<> ImpactionConfig::BeforeImpactionVisual(const PlayerRef& caster, const PlayerRef& target, float mul) const {
    return ShowBeforeImpaction(visualConfig, caster, target, mul);
}

Task<> ImpactionConfig::BeforeImpactionCasterVisual(const PlayerRef& caster, const PlayerRef& target, float mul) const {
    return BeforeImpactionVisual(caster, target, mul);
}

Task<> ImpactionConfig::AfterImpactionVisual(const PlayerRef& caster, const PlayerRef& target, float mul) const {
    return ShowAfterImpaction(visualConfig, caster, target, mul);
}

void ImpactionConfig::OnImpactionVisual() const { ShakeCamera(visualConfig); }

Task<> ImpactionConfig::ExtraWaitBeforeImpaction(const PlayerRef& caster) const {
    // Without a visual configuration, the time is 0 and `WaitInBattle` starts no delay.
    return WaitInBattle(visualConfig ? visualConfig->ExtraTimeBeforeImpaction() : 0, caster);
}

Task<> ImpactionConfig::ExtraWaitAfterImpaction(const PlayerRef& caster) const {
    return WaitInBattle(visualConfig ? visualConfig->ExtraTimeAfterImpaction() : 0, caster);
}

std::optional<float> AmountImpaction::GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const {
    if (attr != AbilityAttr::Value) return ImpactionConfig::GetAttr(attr, grade, mul, mode);
    mode = AttrShowMode::RawInt;
    // The product isn't rounded here, even though `mode` is `RawInt`: a row of 25 at a strength of
    // 1.5 gives 37.5.
    return GetGradeValue(grade) * mul;
}

}  // namespace Configs::Abilities
