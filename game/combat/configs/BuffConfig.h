#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/Sprite.h"
#include "engine/tasks/Task.h"
#include "engine/words/LocalizedString.h"
#include "framework/containers/SerializableNullable.h"
#include "game/combat/configs/AbilityAttr.h"
#include "game/combat/configs/BuffFlags.h"
#include "game/combat/configs/Graded.h"
#include "game/combat/configs/IImpactionTypeInfo.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Contexts::Game {
class BuffProgress;
class Player;
class StatusVisual;
}  // namespace Contexts::Game

namespace Configs::Abilities {

class AbilityVisualConfig;

/// A buff that an ability puts on a player for some turns. The asset never changes: a buff's state on a player is a
/// `BuffProgress`. Buffs take part in hits and heals by implementing the interfaces of `Modifiers.h`.
class BuffConfig : public Engine::Asset, public IImpactionTypeInfo {
public:
    /// In turns of the player who has the buff; 0 or less means no time limit.
    virtual int Duration() const { return duration; }
    /// A player's buffs act in ascending order of this.
    virtual int ApplicationOrder() const { return applicationOrder; }
    virtual Engine::Ref<Engine::Sprite> Icon() const { return icon; }
    std::optional<glm::vec4> ImpactionColor() const override { return dmgColor; }
    const std::string& ImpactionType() const override;
    virtual Engine::Ref<AbilityVisualConfig> VisualConfig() const { return visualConfig; }
    /// The visual shown on the player while the buff lasts.
    virtual Engine::Ref<Contexts::Game::StatusVisual> StatusVisual() const { return statusVisual; }
    virtual const Engine::LocalizedString& BuffHint() const { return buffHint; }
    Engine::Ref<const AbilityData> SourceAbility() const final;
    virtual std::optional<int> GradesCount() const { return std::nullopt; }

    BuffFlags Flags() const { return CommonFlags() | addFlags; }
    /// Whether the buff has all of the given flags.
    bool HasFlag(BuffFlags value) const { return (Flags() & value) == value; }

    /// Called at the beginning of each of its owner's turns. Returns true if the buff did something.
    virtual Engine::Task<bool> TryHandleStep(
        int grade, float multiplier, Engine::Ref<Contexts::Game::Player> owner,
        Engine::Ref<Contexts::Game::Player> caster) const;
    /// `visualsIndex` selects a variant of the status visual.
    virtual void OnBuffAdded(Contexts::Game::BuffProgress& data, int visualsIndex) const;
    virtual void OnBuffRemoved(Contexts::Game::BuffProgress& data) const;

    virtual std::optional<float> GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const;
    /// The numbers of the buff's ability, as arguments for the hint.
    std::map<std::string, std::string> GetAllFormattedArgs(int grade, float mul) const;

protected:
    using PlayerRef = Engine::Ref<Contexts::Game::Player>;

    /// The flags of all buffs of this class; an asset may add more.
    virtual BuffFlags CommonFlags() const = 0;

    // The same as in `ImpactionConfig`.
    Engine::Task<> BeforeImpactionVisual(const PlayerRef& caster, const PlayerRef& target, float mul = 1) const;
    Engine::Task<> AfterImpactionVisual(const PlayerRef& caster, const PlayerRef& target, float mul = 1) const;

private:
    Engine::OptionalRef<AbilityData> owner;
    int duration = 1;
    int applicationOrder = 0;
    Engine::OptionalRef<Engine::Sprite> icon;
    Orvex::Grimcase::SerializableNullable<glm::vec4> dmgColor;
    Engine::OptionalRef<AbilityVisualConfig> visualConfig;
    Engine::OptionalRef<Contexts::Game::StatusVisual> statusVisual;
    Engine::LocalizedString buffHint;
    BuffFlags addFlags = BuffFlags::None;

    BOOST_DESCRIBE_CLASS(
        BuffConfig, (Engine::Asset), (), (),
        (owner, duration, applicationOrder, icon, dmgColor, visualConfig, statusVisual, buffHint, addFlags))
};

template <class TGrade>
using GradedBuffConfig = Graded<BuffConfig, TGrade>;

}  // namespace Configs::Abilities
