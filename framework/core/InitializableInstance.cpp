/*
 * Runs a service's start-up as a coroutine and announces each change of its state through signals.
 */
#include "framework/core/InitializableInstance.h"

#include "engine/tasks/Cancelled.h"
#include "framework/core/Trace.h"

#include <exception>

namespace Orvex::Core {

namespace Trace = Logging::Trace;

Engine::Task<> InitializableInstance::Initialize(std::string tag, std::function<Engine::Task<>()> work) {
    Trace::Debug(tag, "Initialize...");
    // Comes before the state changes and outside the `try`, so a refused second call doesn't
    // disturb a running start-up or mark the service as failed.
    ThrowAnExceptionIfNotReadyToInitialize(*this);
    ChangeState(InitializationState::Initializing);
    try {
        co_await work();
    } catch (const std::exception& failure) {
        Trace::Fatal(tag, std::string("Initialization is failed: ") + failure.what());
        ChangeState(InitializationState::Failed);
        throw;
    } catch (const Engine::Cancelled&) {
        if (Exists()) ChangeState(InitializationState::Failed);  // or `WaitInitializationAsync` would never end
        throw;
    }
    Trace::Debug(tag, "Initialized.");
    ChangeState(InitializationState::Initialized);
}

void InitializableInstance::ChangeState(InitializationState newState) {
    if (newState == state) return;
    // Stored before the signals are sent, so that a handler that reads `State()` sees the new
    // value. The general signal comes before the specific one.
    state = newState;
    stateChanged(newState);
    if (state == InitializationState::Failed) {
        initializationFailed();
    } else if (state == InitializationState::Initialized) {
        initializationSucceeded();
    }
}

}  // namespace Orvex::Core
