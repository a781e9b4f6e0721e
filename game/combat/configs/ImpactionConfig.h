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

/// One thing that happens at once when an ability is cast, or when chips merge. The same asset may be at work several
/// times at once, so it remembers nothing.
class ImpactionConfig : public Engine::Asset, public IImpactionTypeInfo {
public:
    std::optional<glm::vec4> ImpactionColor() const override { return dmgColor; }
    const std::string& ImpactionType() const override;
    Engine::Ref<const AbilityData> SourceAbility() const final;
    Engine::Ref<AbilityVisualConfig> VisualConfig() const { return visualConfig; }
    /// One row for each grade of the card; nothing for an impaction without numbers.
    virtual std::optional<int> GradesCount() const { return std::nullopt; }

    /// Does it, what is seen included. `multiplier` tells how strongly the player has cast it.
    virtual Engine::Task<> ApplyAsync(
        int grade, float multiplier, Engine::Ref<Contexts::Game::Player> caster,
        Engine::Ref<Contexts::Game::Player> target) const = 0;
    virtual std::optional<float> GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const;

protected:
    using PlayerRef = Engine::Ref<Contexts::Game::Player>;

    // What is seen: cast by one player, shown at one of the two. Without a look, nothing waits.
    Engine::Task<> BeforeImpactionVisual(const PlayerRef& caster, const PlayerRef& at, float mul = 1) const;
    Engine::Task<> BeforeImpactionCasterVisual(const PlayerRef& caster, const PlayerRef& at, float mul = 1) const;
    Engine::Task<> AfterImpactionVisual(const PlayerRef& caster, const PlayerRef& at, float mul = 1) const;
    /// The moment of the hit: shakes the camera if the look says so.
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

/// An impaction whose table holds what it is mainly about: damage, or health.
class AmountImpaction : public GradedImpactionConfig<float> {
public:
    std::optional<float> GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const override;

private:
    BOOST_DESCRIBE_CLASS(AmountImpaction, (GradedImpactionConfig<float>), (), (), ())
};

}  // namespace Configs::Abilities
