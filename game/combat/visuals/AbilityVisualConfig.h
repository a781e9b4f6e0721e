#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/Transform.h"
#include "engine/tasks/Task.h"
#include "framework/audio/AudioId.h"

#include <memory>
#include <string>
#include <string_view>

#include <boost/describe/class.hpp>

namespace Contexts::Game {
class AbilityVisual;
class CharacterAbilityCaster;
class PlayerView;
}  // namespace Contexts::Game

namespace Configs::Abilities {

/// How an effect looks on the figures. Impactions wait for its moment of impact, but never longer than its time-out.
class AbilityVisualConfig : public Engine::Asset {
public:
    using Caster = Engine::Ref<Contexts::Game::PlayerView>;
    using Target = Engine::Ref<Engine::Transform>;

    /// Makes a visual of its kind. None here: a cast takes one of the classes below.
    using VisualMaker = std::shared_ptr<Contexts::Game::AbilityVisual> (*)();
    virtual VisualMaker VisualType() const { return nullptr; }

    const std::string& AnimatorKey() const { return animatorKey; }
    const std::string& CastPointId() const { return castPointId; }
    // What an impaction waits besides, in seconds.
    float ExtraTimeBeforeImpaction() const { return extraTimeBeforeImpaction; }
    float ExtraTimeAfterImpaction() const { return extraTimeAfterImpaction; }
    /// Shakes come with the hits of spells, staffs and bosses; nothing else asks.
    float CameraShakePowerOnImpaction() const { return cameraShakePowerOnImpaction; }

    // What impactions await; `mul` is only told to the log.
    Engine::Task<> SafeBeforeImpactionCaster(Caster caster, Target target, float mul) const;
    /// Plays the cast, up to the moment of impact.
    Engine::Task<> SafeBeforeImpaction(Caster caster, Target target, float mul) const;
    /// The same for a figure outside of a battle.
    Engine::Task<> SafeBeforeImpaction(
        Engine::Ref<Contexts::Game::CharacterAbilityCaster> caster, Target target, float mul) const;
    Engine::Task<> SafeAfterImpactionCaster(Caster caster, Target target, float mul) const;
    Engine::Task<> SafeAfterImpaction(Caster caster, Target target, float mul) const;

protected:
    virtual Engine::Task<> BeforeImpactionCaster(Caster, Target, float) const { return {}; }
    virtual Engine::Task<> BeforeImpaction(Caster caster, Target target, float mul) const;
    virtual Engine::Task<> AfterImpactionCaster(Caster, Target, float) const { return {}; }
    virtual Engine::Task<> AfterImpaction(Caster, Target, float) const { return {}; }

    Engine::Task<> BeforeImpaction(
        Engine::Ref<Contexts::Game::CharacterAbilityCaster> caster, Target target, float mul) const;

private:
    /// Waits for a part of the cast, and says so in the log when it takes too long.
    Engine::Task<bool> IsFailedWithTimeout(std::string part, Engine::Task<> task, float mul) const;
    Engine::Task<> WithSound(Engine::Task<> cast, float mul) const;

    std::string animatorKey;  // the trigger that the caster's figure gets
    std::string castPointId;
    float extraTimeBeforeImpaction = 0;
    float extraTimeAfterImpaction = 0;
    float failTimeoutSec = 3;
    float cameraShakePowerOnImpaction = 0;
    Orvex::MelodaneSystem::AudioId castSound;  // at the moment of impact

    BOOST_DESCRIBE_CLASS(
        AbilityVisualConfig, (Engine::Asset), (), (),
        (animatorKey, castPointId, extraTimeBeforeImpaction, extraTimeAfterImpaction, failTimeoutSec,
         cameraShakePowerOnImpaction, castSound))
};

}  // namespace Configs::Abilities
