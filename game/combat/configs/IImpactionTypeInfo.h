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
    /// The ability that the effect belongs to; null for merges.
    virtual Engine::Ref<const AbilityData> SourceAbility() const = 0;
};

/// Describes the source of damage or healing. Implemented by impactions and buffs.
class IImpactionTypeInfo : public IHasSourceAbility {
public:
    /// The colour of the number that flies up, if it isn't the default one.
    virtual std::optional<glm::vec4> ImpactionColor() const = 0;
    /// The chip id of the effect's colour, which matters to coloured shields, items and totems.
    virtual const std::string& ImpactionType() const = 0;
};

}  // namespace Configs::Abilities
