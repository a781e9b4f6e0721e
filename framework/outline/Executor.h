#pragma once

#include "framework/outline/State.h"

#include <memory>

namespace Orvex::Outline {

/// Runs the actions of a state, from one entry until the state is left.
///
/// Any hook may end the machine or switch it, even back to the same state. So every loop over the actions stops as soon
/// as this executor is no longer the machine's current one.
class Executor {
public:
    explicit Executor(Outline::State& state) : state(state) {}
    static std::shared_ptr<Executor> Create(State& state);
    virtual ~Executor() = default;

    Outline::State& State() const { return state; }

    virtual void Execute() = 0;
    /// Exits the active actions and leaves the state.
    void Complete();
    virtual void UpdateActions();

protected:
    bool IsCurrent() const;
    void EnterState() { state.EnterInternal(); }
    void ReportFinished();

    Outline::State& state;

private:
    bool completed = false;
};

/// Enters all actions at once. The state has finished when none is active any more.
class ParallelExecutor final : public Executor {
public:
    using Executor::Executor;
    void Execute() override;
    void UpdateActions() override;
};

/// Enters one action after another.
class SequenceExecutor final : public Executor {
public:
    using Executor::Executor;
    void Execute() override;
    void UpdateActions() override;

private:
    void ExecuteNext();

    int enteredCount = 0;
};

}  // namespace Orvex::Outline
