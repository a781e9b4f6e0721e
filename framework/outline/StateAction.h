#pragma once

#include "engine/objects/Signal.h"
#include "engine/tasks/Cancellation.h"
#include "framework/outline/ColorState.h"
#include "framework/outline/EventName.h"

#include <optional>
#include <string>

namespace Orvex::Outline {

class State;

/// A piece of a state's work. It begins in `Enter` and ends by `Finish`, or when its state is left.
///
/// What a hook throws is logged and goes no further. Work that waits is a task under the entry's token:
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

    /// Once, when the machine starts for the first time.
    virtual void Awake() {}
    virtual void Enter() {}
    virtual void Exit() {}
    /// Once on entry, then in each frame while the action is active.
    virtual void Update() {}

    /// Ends the action. The state moves on in its next pass: within the same call from `Enter` and `Update`, otherwise
    /// in the next frame.
    void Finish();
    /// Takes the current state's transition of that name, at once.
    void FireEvent(const EventName& eventName);
    void FireEventOrFinish(const EventName& eventName);

    bool IsActive() const { return isActive; }

    /// How much is done, from 0 to 1, for whoever watches the machine.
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
    /// Cancelled right before `Exit`. A wait without it may go on in a later entry of the same state.
    Engine::CancellationToken EntryToken();

private:
    friend class State;
    friend class StateMachine;
    friend class ActionCollection;
    friend class Executor;
    friend class ParallelExecutor;
    friend class SequenceExecutor;

    using Raised = Engine::Signal<StateAction&>;

    void AwakeInternal();
    void EnterInternal();
    void ExitInternal();
    void UpdateInternal();
    void SafeExecute(const Raised& before, const Raised& after, void (StateAction::*hook)());
    void CheckActive() const;

    State* state = nullptr;
    bool isActive = false;
    std::optional<Engine::CancellationSource> entry;
};

}  // namespace Orvex::Outline
