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

/// The look of an effect on the figures. Impactions wait for its moment of impact, but never longer than its timeout.
class AbilityVisualConfig : public Engine::Asset {
public:
    using Caster = Engine::Ref<Contexts::Game::PlayerView>;
    using Target = Engine::Ref<Engine::Transform>;

    /// Returns the factory for this kind of visual. Null in the base class: only derived configurations can be cast.
    using VisualFactory = std::shared_ptr<Contexts::Game::AbilityVisual> (*)();
    virtual VisualFactory VisualType() const { return nullptr; }

    const std::string& AnimatorKey() const { return animatorKey; }
    const std::string& CastPointId() const { return castPointId; }
    // Additional waiting time of an impaction, in seconds.
    float ExtraTimeBeforeImpaction() const { return extraTimeBeforeImpaction; }
    float ExtraTimeAfterImpaction() const { return extraTimeAfterImpaction; }
    /// Used only for the hits of spells, staffs and bosses.
    float CameraShakePowerOnImpaction() const { return cameraShakePowerOnImpaction; }

    // Awaited by impactions; `mul` is only logged.
    Engine::Task<> SafeBeforeImpactionCaster(Caster caster, Target target, float mul) const;
    /// Plays the cast and waits for the moment of impact.
    Engine::Task<> SafeBeforeImpaction(Caster caster, Target target, float mul) const;
    /// The same for a figure outside a battle.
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
    /// Waits for a part of the cast. Returns true, and logs it, if that takes too long.
    Engine::Task<bool> IsFailedWithTimeout(std::string part, Engine::Task<> task, float mul) const;
    Engine::Task<> WithSound(Engine::Task<> cast, float mul) const;

    std::string animatorKey;  // trigger of the caster's animator
    std::string castPointId;
    float extraTimeBeforeImpaction = 0;
    float extraTimeAfterImpaction = 0;
    float failTimeoutSec = 3;
    float cameraShakePowerOnImpaction = 0;
    Orvex::MelodaneSystem::AudioId castSound;  // played at the moment of impact

    BOOST_DESCRIBE_CLASS(
        AbilityVisualConfig, (Engine::Asset), (), (),
        (animatorKey, castPointId, extraTimeBeforeImpaction, extraTimeAfterImpaction, failTimeoutSec,
         cameraShakePowerOnImpaction, castSound))
};

}  // namespace Configs::Abilities
