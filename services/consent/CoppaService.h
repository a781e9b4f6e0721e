/*
 * Runs the age gate through a platform whose type the caller picks at initialisation.
 * `InitializeAsync` must come first, as it sets the platform to which the flow is passed.
 */
#pragma once

#include "framework/core/InitializableInstance.h"
#include "framework/core/SingletonInstance.h"
#include "services/TypeRegistry.h"
#include "services/consent/ICoppaPlatform.h"

#include <concepts>

namespace Orvex::Coppa {

/// The age gate, which is shown before anything else is asked of the player.
class CoppaService final : public Core::InitializableInstance, public Core::SingletonOf<CoppaService> {
public:
    template <std::derived_from<ICoppaPlatform> T>
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) {
        return Initialize("CoppaService", [this, token] {
            platform = platforms.Add<T, Core::InitializationFailedException>("CoppaService", "Platform");
            return platform->InitializeAsync(token);
        });
    }
    Engine::Task<> ShowFlowIfNeededAsync(Engine::CancellationToken token = {}) {
        // Must precede the use of `platform`, which is null until it is set. As this isn't a
        // coroutine, the exception leaves the call itself, not the task.
        Core::ThrowAnExceptionIfNotInitialized(*this);
        return platform->ShowFlowIfNeededAsync(token);
    }

private:
    TypeRegistry<ICoppaPlatform> platforms;
    Engine::Ref<ICoppaPlatform> platform;
};

}  // namespace Orvex::Coppa
