#pragma once

#include "engine/objects/Ref.h"

#include <optional>
#include <string>

#include <glm/vec4.hpp>

namespace Configs::Abilities {

class AbilityData;

class IHasSourceAbility {
public:
    virtual ~IHasSourceAbility() = default;
    /// The ability that the effect belongs to; empty for merges.
    virtual Engine::Ref<const AbilityData> SourceAbility() const = 0;
};

/// What every damage and every heal carries on its way: impactions and buffs describe themselves by it.
class IImpactionTypeInfo : public IHasSourceAbility {
public:
    /// The tint of the number that flies up, if it has one of its own.
    virtual std::optional<glm::vec4> ImpactionColor() const = 0;
    /// The id of the chips whose colour the effect has. Coloured shields, items and totems look at it.
    virtual const std::string& ImpactionType() const = 0;
};

}  // namespace Configs::Abilities
