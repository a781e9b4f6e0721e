#pragma once

#include "engine/objects/Signal.h"
#include "engine/tasks/Cancellation.h"
#include "framework/outline/ColorState.h"
#include "framework/outline/EventName.h"

#include <optional>
#include <string>

namespace Orvex::Outline {

class State;

/// A piece of a state's work. It begins with `Enter` and ends with `Finish`, or when its state is left.
///
/// Exceptions from hooks are logged and not passed on. Work that takes time is a task that waits with the entry's
/// token:
/// ```cpp
/// void Enter() override { ShowTurn().Forget(); }
/// Engine::Task<> ShowTurn() {
///     co_await Engine::Delay(500, EntryToken());  // ends here when the state is left
///     Finish();
/// }
/// ```
class StateAction : public Engine::Object, public IColorState {
public:
    StateAction();

    /// Called once, when the machine starts for the first time.
    virtual void Awake() {}
    virtual void Enter() {}
    virtual void Exit() {}
    /// Called in each frame while the action is active; in a parallel state also right after all actions were entered.
    virtual void Update() {}

    /// Ends the action. The state then starts its next action or takes its transition: right after the hook if called
    /// from `Enter` or `Update`, otherwise in the machine's next update.
    void Finish();
    /// Takes the current state's transition of that name immediately. Throws if there is none.
    void FireEvent(const EventName& eventName);
    void FireEventOrFinish(const EventName& eventName);

    bool IsActive() const { return isActive; }

    /// From 0 to 1, for the debug view.
    std::optional<float> Progress;

    std::string ToString() const;

    Engine::Signal<StateAction&> Awaking;
    Engine::Signal<StateAction&> Awaked;
    Engine::Signal<StateAction&> Entering;
    Engine::Signal<StateAction&> Entered;
    Engine::Signal<StateAction&> Exiting;
    Engine::Signal<StateAction&> Exited;
    Engine::Signal<StateAction&> Updating;
    Engine::Signal<StateAction&> Updated;

protected:
    /// A token that is cancelled right before `Exit`. Without it, a wait may continue into a later entry of the same
    /// state.
    Engine::CancellationToken EntryToken();

private:
    friend class State;
    friend class StateMachine;
    friend class ActionCollection;
    friend class Executor;
    friend class ParallelExecutor;
    friend class SequenceExecutor;

    using ActionSignal = Engine::Signal<StateAction&>;

    void AwakeInternal();
    void EnterInternal();
    void ExitInternal();
    void UpdateInternal();
    void SafeExecute(const ActionSignal& before, const ActionSignal& after, void (StateAction::*hook)());
    void CheckActive() const;

    State* state = nullptr;
    bool isActive = false;
    std::optional<Engine::CancellationSource> entryCancellation;
};

}  // namespace Orvex::Outline
