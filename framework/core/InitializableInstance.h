#pragma once

#include "framework/core/IInitializableInstance.h"

#include <functional>
#include <string>

namespace Orvex::Core {

/// Base class of services: keeps and announces their initialisation state, and runs their start-up.
///
/// Interfaces must extend `IInitializableInstance` virtually: `class NuvraAdapter : public InitializableInstance,
/// public IAdapter` then has one state, not two.
class InitializableInstance : public Engine::Object, public virtual IInitializableInstance {
public:
    Engine::Signal<InitializationState>& StateChanged() override { return stateChanged; }
    Engine::Signal<>& InitializationSucceeded() override { return initializationSucceeded; }
    Engine::Signal<>& InitializationFailed() override { return initializationFailed; }
    bool IsInitialized() const override { return state == InitializationState::Initialized; }
    InitializationState State() const override { return state; }

protected:
    /// Runs `work` as the service's start-up, which it logs, and updates the state. If `work` throws, the state becomes
    /// `Failed` and the awaiting caller gets the exception.
    ///
    /// `work` starts within this call and returns a task, such as `[this, token] { return LoadAsync(token); }`.
    Engine::Task<> Initialize(std::string tag, std::function<Engine::Task<>()> work);

    void ChangeState(InitializationState newState);

private:
    InitializationState state = InitializationState::NotInitialized;
    Engine::Signal<InitializationState> stateChanged;
    Engine::Signal<> initializationSucceeded;
    Engine::Signal<> initializationFailed;
};

}  // namespace Orvex::Core
