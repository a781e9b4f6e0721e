#pragma once

#include "framework/core/IInitializableInstance.h"

#include <functional>
#include <string>

namespace Orvex::Core {

/// Base of the services: their state, its signals, and the one way in which all of them start up.
///
/// An interface that extends `IInitializableInstance` does so virtually: `class NuvraAdapter : public
/// InitializableInstance, public IAdapter` then has one state, not two.
class InitializableInstance : public Engine::Object, public virtual IInitializableInstance {
public:
    Engine::Signal<InitializationState>& StateChanged() override { return stateChanged; }
    Engine::Signal<>& InitializationSucceeded() override { return initializationSucceeded; }
    Engine::Signal<>& InitializationFailed() override { return initializationFailed; }
    bool IsInitialized() const override { return state == InitializationState::Initialized; }
    InitializationState State() const override { return state; }

protected:
    /// Does the service's work between the states and log lines that belong to a start-up. What the work throws leaves
    /// the service failed and goes on to whoever awaits this.
    ///
    /// `work` begins inside this call. It is a function that returns a task, such as
    /// `[this, token] { return LoadAsync(token); }`.
    Engine::Task<> Initialize(std::string tag, std::function<Engine::Task<>()> work);

    void ChangeState(InitializationState newState);

private:
    InitializationState state = InitializationState::NotInitialized;
    Engine::Signal<InitializationState> stateChanged;
    Engine::Signal<> initializationSucceeded;
    Engine::Signal<> initializationFailed;
};

}  // namespace Orvex::Core
