#pragma once

#include "engine/assets/Asset.h"
#include "engine/tasks/Task.h"
#include "framework/containers/SerializableNullable.h"
#include "game/combat/configs/AbilityAttr.h"
#include "game/combat/configs/Graded.h"
#include "game/combat/configs/IImpactionTypeInfo.h"

#include <optional>
#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Contexts::Game {
class Player;
}

namespace Configs::Abilities {

class AbilityVisualConfig;

/// One immediate effect of casting an ability or merging chips. Stateless, because the same asset may be applied
/// several times at once.
class ImpactionConfig : public Engine::Asset, public IImpactionTypeInfo {
public:
    std::optional<glm::vec4> ImpactionColor() const override { return dmgColor; }
    const std::string& ImpactionType() const override;
    Engine::Ref<const AbilityData> SourceAbility() const final;
    Engine::Ref<AbilityVisualConfig> VisualConfig() const { return visualConfig; }
    /// The number of rows in its table, one for each grade of the card; empty for an impaction without a table.
    virtual std::optional<int> GradesCount() const { return std::nullopt; }

    /// Applies the effect and plays its visuals. `multiplier` is the strength of the cast.
    virtual Engine::Task<> ApplyAsync(
        int grade, float multiplier, Engine::Ref<Contexts::Game::Player> caster,
        Engine::Ref<Contexts::Game::Player> target) const = 0;
    virtual std::optional<float> GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const;

protected:
    using PlayerRef = Engine::Ref<Contexts::Game::Player>;

    // The visuals of a cast by `caster`, shown at the player `target`. Without a visual configuration, they return at
    // once.
    Engine::Task<> BeforeImpactionVisual(const PlayerRef& caster, const PlayerRef& target, float mul = 1) const;
    Engine::Task<> BeforeImpactionCasterVisual(const PlayerRef& caster, const PlayerRef& target, float mul = 1) const;
    Engine::Task<> AfterImpactionVisual(const PlayerRef& caster, const PlayerRef& target, float mul = 1) const;
    /// Called at the moment of the hit; shakes the camera if the visual configuration says so.
    void OnImpactionVisual() const;
    Engine::Task<> ExtraWaitBeforeImpaction(const PlayerRef& caster) const;
    Engine::Task<> ExtraWaitAfterImpaction(const PlayerRef& caster) const;

private:
    Engine::OptionalRef<AbilityData> owner;
    Orvex::Grimcase::SerializableNullable<glm::vec4> dmgColor;
    Engine::OptionalRef<AbilityVisualConfig> visualConfig;

    BOOST_DESCRIBE_CLASS(ImpactionConfig, (Engine::Asset), (), (), (owner, dmgColor, visualConfig))
};

template <class TGrade>
using GradedImpactionConfig = Graded<ImpactionConfig, TGrade>;

/// An impaction whose table holds its main amount: damage or healing.
class AmountImpaction : public GradedImpactionConfig<float> {
public:
    std::optional<float> GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const override;

private:
    BOOST_DESCRIBE_CLASS(AmountImpaction, (GradedImpactionConfig<float>), (), (), ())
};

}  // namespace Configs::Abilities
