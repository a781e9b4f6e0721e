/*
 * Guards the start and the use of services by their initialisation state, and lets a coroutine
 * wait until a start-up is over.
 */
#include "framework/core/IInitializableInstance.h"

#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "engine/values/TypeName.h"
#include "framework/core/ApplicationLifecycle.h"

namespace Orvex::Core {

void InitializableInstanceExtensions::ThrowAnExceptionIfNotReadyToInitialize(const IInitializableInstance& instance) {
    // `typeid` on a reference to a polymorphic class gives the object's actual class, so the
    // message names the concrete service, not the interface.
    const auto name = Engine::TypeName(typeid(instance));
    if (instance.State() == InitializationState::Initialized) {
        throw AlreadyInitializedException(name + " has already been initialized");
    }
    if (instance.State() == InitializationState::Initializing) {
        throw AlreadyInitializingException(name + " is already in initialization state.");
    }
}

void InitializableInstanceExtensions::ThrowAnExceptionIfNotInitialized(const IInitializableInstance& instance) {
    if (instance.State() == InitializationState::Initialized) return;
    throw NotInitializedException(
        Engine::Format("{0} is not initialized. State={1}", Engine::TypeName(typeid(instance)), instance.State()));
}

Engine::Task<> InitializableInstanceExtensions::WaitInitializationAsync(
    Engine::Ref<IInitializableInstance> instance, Engine::CancellationToken token) {
    // Checks the state once per frame. A service that isn't initialising skips the loop, so the
    // result comes without waiting a frame.
    while (instance->State() == InitializationState::Initializing && !ApplicationLifecycle::IsQuitting() &&
           !token.IsCancelled()) {
        co_await Engine::NextFrame();
    }
    // Only the state counts here, not why the loop ended: if the service became initialised in the
    // frame in which the token was cancelled, the wait still succeeds.
    ThrowAnExceptionIfNotInitialized(*instance);
}

}  // namespace Orvex::Core
