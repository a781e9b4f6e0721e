#pragma once

#include "engine/objects/Signal.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"

#include <stdexcept>

#include <boost/describe.hpp>

namespace Orvex::Core {

enum class InitializationState { NotInitialized = 0, Initializing = 1, Initialized = 2, Failed = 3 };
BOOST_DESCRIBE_ENUM(InitializationState, NotInitialized, Initializing, Initialized, Failed)

/// Interface of services that must be initialised before use.
class IInitializableInstance {
public:
    virtual ~IInitializableInstance() = default;

    virtual Engine::Signal<InitializationState>& StateChanged() = 0;
    virtual Engine::Signal<>& InitializationSucceeded() = 0;
    virtual Engine::Signal<>& InitializationFailed() = 0;
    virtual bool IsInitialized() const = 0;
    virtual InitializationState State() const = 0;
};

class AlreadyInitializedException : public std::runtime_error {
    using std::runtime_error::runtime_error;
};
class AlreadyInitializingException : public std::runtime_error {
    using std::runtime_error::runtime_error;
};
class NotInitializedException : public std::runtime_error {
    using std::runtime_error::runtime_error;
};
/// Thrown when a service can't be initialised; the message says which one and why.
class InitializationFailedException : public std::runtime_error {
    using std::runtime_error::runtime_error;
};

inline namespace InitializableInstanceExtensions {

/// Throws if the service is already initialised or initialising. A failed one may try again.
void ThrowAnExceptionIfNotReadyToInitialize(const IInitializableInstance& instance);
/// Throws `NotInitializedException` unless the service is initialised.
void ThrowAnExceptionIfNotInitialized(const IInitializableInstance& instance);
/// Waits while the service is initialising. Throws `NotInitializedException` if it isn't initialised then: it has
/// failed or was never started, the token was cancelled, or the program is quitting.
Engine::Task<> WaitInitializationAsync(
    Engine::Ref<IInitializableInstance> instance, Engine::CancellationToken token = {});

}  // namespace InitializableInstanceExtensions

}  // namespace Orvex::Core
