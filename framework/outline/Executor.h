#pragma once

#include "framework/outline/State.h"

#include <memory>

namespace Orvex::Outline {

/// Runs one entry of a state, from the switch that enters it to the one that leaves it.
///
/// Any hook may switch the machine, also back to the same state, or end it. So every pass goes on only while its own
/// entry is the machine's current one.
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

/// Enters all actions at once; the state is finished when none is active.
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

    int entered = 0;
};

}  // namespace Orvex::Outline
