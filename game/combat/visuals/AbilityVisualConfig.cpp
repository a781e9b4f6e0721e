/*
 * Lets impactions wait for the parts of a cast without being held up by one that hangs. The `Safe`
 * methods wrap the overridable parts in a time limit, and the part before the impact also gets the
 * cast's sound. By default that part fires the ability through the caster and ends when the visual
 * reports its impact.
 */
#include "game/combat/visuals/AbilityVisualConfig.h"

#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "framework/audio/Melodane.h"
#include "framework/core/Trace.h"
#include "game/combat/views/PlayerView.h"

#include <exception>
#include <utility>

namespace Configs::Abilities {

using Contexts::Game::CharacterAbilityCaster;

Engine::Task<> AbilityVisualConfig::SafeBeforeImpactionCaster(Caster caster, Target target, float mul) const {
    co_await IsFailedWithTimeout("BeforeImpactionCaster", BeforeImpactionCaster(caster, target, mul), mul);
}

Engine::Task<> AbilityVisualConfig::SafeBeforeImpaction(Caster caster, Target target, float mul) const {
    co_await WithSound(BeforeImpaction(caster, target, mul), mul);
}

Engine::Task<> AbilityVisualConfig::SafeBeforeImpaction(
    Engine::Ref<CharacterAbilityCaster> caster, Target target, float mul) const {
    // Calls the overload that is not virtual, so a derived configuration that overrides the
    // `PlayerView` version does not affect this path.
    co_await WithSound(BeforeImpaction(caster, target, mul), mul);
}

Engine::Task<> AbilityVisualConfig::SafeAfterImpactionCaster(Caster caster, Target target, float mul) const {
    co_await IsFailedWithTimeout("AfterImpactionCaster", AfterImpactionCaster(caster, target, mul), mul);
}

Engine::Task<> AbilityVisualConfig::SafeAfterImpaction(Caster caster, Target target, float mul) const {
    co_await IsFailedWithTimeout("AfterImpaction", AfterImpaction(caster, target, mul), mul);
}

Engine::Task<> AbilityVisualConfig::BeforeImpaction(Caster caster, Target target, float mul) const {
    return BeforeImpaction(caster->AbilityCaster(), target, mul);
}

Engine::Task<> AbilityVisualConfig::BeforeImpaction(
    Engine::Ref<CharacterAbilityCaster> caster, Target target, float) const {
    const Engine::Completion<> impact;
    // The callback completes the task returned below. If the visual never reports an impact, for
    // example because it has no target, the time limit in `IsFailedWithTimeout` ends the wait.
    caster->FireAbility(*this, target, [impact] { impact.Set(); });
    return impact.GetTask();
}

Engine::Task<> AbilityVisualConfig::WithSound(Engine::Task<> cast, float mul) const {
    // After a timeout there was no impact to accompany, so the sound is skipped.
    if (co_await IsFailedWithTimeout("BeforeImpaction", std::move(cast), mul)) co_return;
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(castSound);
}

Engine::Task<bool> AbilityVisualConfig::IsFailedWithTimeout(std::string part, Engine::Task<> task, float mul) const {
    try {
        // The limit is converted from seconds to milliseconds: the default of 3 becomes 3000.
        if (co_await Engine::EndsWithin(failTimeoutSec * 1000, task)) {
            // Awaiting the finished task again brings out its exception for the handler below,
            // while a cancellation counts as a normal end.
            co_await Engine::IgnoreCancellation(task);
            co_return false;
        }
    } catch (const std::exception& exception) {
        Orvex::Core::Logging::Trace::LogException(exception);
        // False means only that the time limit was not hit; a part that threw has been logged and
        // also gives false.
        co_return false;
    }
    Orvex::Core::Logging::Trace::Info(
        Engine::Format("{0} failed with timeout: {1} {2} {3}", part, failTimeoutSec, Name(), mul));
    co_return true;
}

}  // namespace Configs::Abilities
