#pragma once

#include "engine/objects/Signal.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"

#include <stdexcept>

#include <boost/describe.hpp>

namespace Orvex::Core {

enum class InitializationState { NotInitialized = 0, Initializing = 1, Initialized = 2, Failed = 3 };
BOOST_DESCRIBE_ENUM(InitializationState, NotInitialized, Initializing, Initialized, Failed)

/// What every service shows that has to start up before it can be used.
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
/// A service's start-up can't be completed; the message tells which and why.
class InitializationFailedException : public std::runtime_error {
    using std::runtime_error::runtime_error;
};

inline namespace InitializableInstanceExtensions {

/// Guards the beginning of a start-up. A failed service may try again.
void ThrowAnExceptionIfNotReadyToInitialize(const IInitializableInstance& instance);
/// Guards what needs the service ready.
void ThrowAnExceptionIfNotInitialized(const IInitializableInstance& instance);
/// Waits while the service is starting up. Throws `NotInitializedException` when it isn't ready then, also when the
/// token was cancelled or the program is ending; at once when nobody has started it.
Engine::Task<> WaitInitializationAsync(
    Engine::Ref<IInitializableInstance> instance, Engine::CancellationToken token = {});

}  // namespace InitializableInstanceExtensions

}  // namespace Orvex::Core
