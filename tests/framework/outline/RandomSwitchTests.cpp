/*
 * Drives a state machine through random switches, stops, finishes and destruction from inside its
 * own hooks, and tests before each frame that just the current state and its actions count as
 * entered. Build wires the hooks of actions, states and machine to one Disturb, which draws from a
 * generator seeded per run, so a failing seed can be replayed. A hook may thus switch the machine
 * again, or leave the machine pointer empty, before it returns.
 */
#include "engine/scene/Scene.h"
#include "engine/values/Random.h"
#include "framework/outline/StateMachineBuilder.h"
#include "tests/engine/TestFrame.h"

namespace Orvex::Outline {
namespace {

/// A state machine whose hooks may, at random, switch or stop it, finish an action or, rarely, destroy it.
struct ChaoticMachine {
    explicit ChaoticMachine(int seed) : random(static_cast<std::uint64_t>(seed)) {}

    void Disturb(StateAction* action = nullptr) {
        if (!machine || random.Range(0, 6) > 0) return;
        const std::string target(1, "ABC"[random.Range(0, 3)]);
        try {
            // With an action, 10 to 39 fires on the machine, 40 to 59 on the action, and 60 to 99
            // finishes it. Without one, everything from 10 up fires on the machine.
            const int choice = random.Range(0, 100);
            if (choice == 0) return machine.Reset();
            if (choice < 10) return machine->Stop();
            if (!action || choice < 40) return machine->FireEvent(target);
            if (choice < 60) return action->FireEvent(target);
            action->Finish();
        } catch (const std::logic_error&) {  // the machine or action isn't active
        } catch (const OverflowException&) {
        }
    }

    Engine::Random random;
    Engine::Own<StateMachine> machine;
};

class CheckedAction final : public StateAction {
public:
    explicit CheckedAction(ChaoticMachine& chaotic) : chaotic(chaotic) {}

    void Enter() override {
        // The flag flips before Disturb runs, as that call may finish this action and so run Exit
        // before Enter has returned.
        EXPECT_FALSE(std::exchange(isEntered, true));
        chaotic.Disturb(this);
    }
    void Exit() override {
        EXPECT_TRUE(std::exchange(isEntered, false));
        chaotic.Disturb(this);
    }
    void Update() override {
        EXPECT_TRUE(isEntered);
        chaotic.Disturb(this);
    }

    bool isEntered = false;

private:
    ChaoticMachine& chaotic;
};

void Build(ChaoticMachine& chaotic, ExecutionMode mode, bool hasFinishedTransition) {
    StateMachineBuilder builder;
    builder.EventState("Entry", "A");
    for (const char* id : {"A", "B", "C"}) {
        auto state = builder.EventState(id, id).StateBegin(id);
        // An action that fires C goes back to the previous state, while the machine's own C event
        // enters state C.
        state.ExecutionMode(mode).Transition("A", "A").Transition("B", "B").Return("C");
        for (int i = 0; i < 3; ++i) state.Action<CheckedAction>(chaotic);
        if (hasFinishedTransition) state.Finished("B");
    }
    chaotic.machine = builder.Build();
    chaotic.machine->StateChanged.Subscribe([&](auto&, auto*, auto&) { chaotic.Disturb(); });
    for (auto& state : chaotic.machine->States()) {
        state.Entering.Subscribe([&](State&) { chaotic.Disturb(); });
        state.Exited.Subscribe([&](State&) { chaotic.Disturb(); });
    }
}

TEST(RandomSwitches, LeaveOnlyTheCurrentStateEntered) {
    const Engine::LogCapture log;
    for (int seed = 0; seed < 2000 && !testing::Test::HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        ChaoticMachine chaotic(seed);
        Build(chaotic, seed % 3 > 0 ? ExecutionMode::Parallel : ExecutionMode::Sequence, seed % 2 > 0);
        for (int frame = 0; frame < 8 && chaotic.machine; ++frame) {
            // A hook may have stopped the machine in the last frame. Start runs hooks too, and
            // they may destroy it, hence the second test.
            if (!chaotic.machine->IsActive()) chaotic.machine->Start();
            if (!chaotic.machine) break;
            for (auto& state : chaotic.machine->States()) {
                const bool isCurrent = &state == chaotic.machine->CurrentState();
                EXPECT_EQ(state.IsActive(), isCurrent);
                for (int i = 0; i < state.Actions().Count(); ++i) {
                    const auto& action = static_cast<CheckedAction&>(state.Actions()[i]);
                    EXPECT_EQ(action.isEntered, action.IsActive());
                    // The current state may hold actions that aren't entered: finished ones, or
                    // later ones of a sequence.
                    EXPECT_TRUE(isCurrent || !action.isEntered);
                }
            }
            Engine::RunFrame();
        }
    }
    Engine::Scenes::UnloadAll();
}

}  // namespace
}  // namespace Orvex::Outline
