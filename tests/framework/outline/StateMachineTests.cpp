/*
 * Pins down the order in which a state machine runs its hooks and raises its signals, also when a
 * hook switches, stops or destroys the machine that is calling it. Most tests describe a machine
 * by a short plan, from which the fixture builds states with recording actions. Hooks and signals
 * write words into one shared Recorder, which may answer a word with a command, and the tests
 * compare the text gathered since it was last taken. Commands are set before the step that should
 * trigger them. The last tests build machines directly to check update order, failures and
 * rejected declarations.
 */
#include "engine/scene/Scene.h"
#include "engine/tasks/Waits.h"
#include "framework/outline/StateMachineBuilder.h"
#include "tests/engine/TestFrame.h"

#include <sstream>

namespace Orvex::Outline {
namespace {

using Engine::Own;
using Engine::RunFrame;
using Strings = std::vector<std::string>;

class RecordingAction;

/// Records what a machine does, word by word. A command, such as "finish a1", runs once, when its word is recorded.
struct Recorder {
    void Record(const std::string& word) {
        recorded += (recorded.empty() ? "" : " ") + word;
        // Extracting takes the command out of the map before it runs, so a command that leads to
        // the same word again, such as "go A" on a1.Update, doesn't repeat without end. The
        // extracted node keeps the text alive during the call.
        if (const auto command = commands.extract(word)) Execute(command.mapped());
    }
    std::string Take() { return std::exchange(recorded, {}); }
    void Execute(const std::string& command);

    std::string recorded;
    std::map<std::string, std::string> commands;
    // Plain pointers to actions that belong to the machine, so they are usable only while that
    // machine exists. Building again with the same names replaces them.
    std::map<std::string, RecordingAction*> actions;
    Own<StateMachine> machine;
};

class RecordingAction final : public StateAction {
public:
    RecordingAction(Recorder& recorder, std::string name) : recorder(recorder), name(std::move(name)) {
        // The parameter has been moved from by now and hides the member, hence this->name.
        recorder.actions[this->name] = this;
        Entered.Subscribe([this](auto&) { this->recorder.Record(this->name + ".Entered"); });
    }
    void Awake() override { recorder.Record(name + ".Awake"); }
    // Recording is the last thing each hook does, as the word may trigger "drop", which destroys
    // the machine during the call.
    void Enter() override { recorder.Record(name + ".Enter"); }
    void Exit() override { recorder.Record(name + ".Exit"); }
    void Update() override { recorder.Record(name + ".Update"); }

    using StateAction::EntryToken;
    Engine::Task<> FinishLater(double milliseconds) {
        // The token belongs to the current entry of the state. Once the state is left, the wait is
        // cancelled and Finish isn't reached, even if the state has been entered again since.
        co_await Engine::Delay(milliseconds, EntryToken());
        Finish();
    }

private:
    Recorder& recorder;
    std::string name;
};

void Recorder::Execute(const std::string& command) {
    std::istringstream words(command);
    std::string verb, subject, event;
    // Words that are absent stay empty, so "stop" needs no subject. "go B" fires on the machine,
    // while "fire a1 toB" fires through the action and so uses the transitions of its state.
    words >> verb >> subject >> event;
    if (verb == "finish") actions.at(subject)->Finish();
    if (verb == "fire") actions.at(subject)->FireEvent(event);
    if (verb == "go") machine->FireEvent(subject);
    if (verb == "stop") machine->Stop();
    if (verb == "drop") machine.Reset();
    if (verb == "throw") throw std::runtime_error("told to");
}

class Machines : public testing::Test {
protected:
    ~Machines() override {
        // The machine goes first, while the recorder and the log capture still exist. Left to the
        // members' own destruction it would outlive log, which is declared after recorder and so
        // is destroyed before it.
        recorder.machine.Reset();
        Engine::Scenes::UnloadAll();
        Engine::ReleaseGoneObjects();
    }

    /// Builds states and their actions from a plan such as "A: a1 a2 > B; B: b1 <". When the actions have finished, ">"
    /// leads to the named state and "<" to the previous one. Each state has an event of its name; the machine starts in
    /// the first.
    void Build(const std::string& plan, ExecutionMode mode = ExecutionMode::Parallel) {
        StateMachineBuilder builder;
        std::istringstream states(plan);
        bool isFirst = true;
        for (std::string state; std::getline(states, state, ';'); isFirst = false) {
            std::istringstream words(state);
            std::string id, word;
            words >> id;
            // Cuts off the colon, which must therefore touch the id and be followed by a space:
            // "A: a1" gives the id A, while "A:a1" would be read as a single word.
            id.pop_back();
            if (isFirst) builder.EventState("Entry", id);
            auto stateBuilder = builder.EventState(id, id).StateBegin(id);
            // Every state gets these transitions, even when the plan has no B or C. Building
            // accepts a target that doesn't exist, so it matters only if a test fires the event.
            stateBuilder.ExecutionMode(mode).Transition("toB", "B").EventTransition("C").Return("back");
            while (words >> word) {
                if (word == "<") {
                    stateBuilder.Return();
                } else if (word == ">") {
                    words >> word;
                    stateBuilder.Finished(word);
                } else {
                    stateBuilder.Action<RecordingAction>(recorder, word);
                }
            }
        }
        recorder.machine = builder.Build();
        SubscribeToSignals();
    }

    void SubscribeToSignals() {
        auto& machine = *recorder.machine;
        machine.Started.Subscribe([this](auto&) { recorder.Record("Started"); });
        machine.Stopped.Subscribe([this](auto&) { recorder.Record("Stopped"); });
        machine.EventFiring.Subscribe([this](auto&, auto& event) { recorder.Record("Firing:" + event.Id()); });
        machine.EventFired.Subscribe([this](auto&, auto& event) { recorder.Record("Fired:" + event.Id()); });
        // The first switch after a start has no previous state and is recorded as "->A", a later
        // one as "A>B".
        machine.StateChanged.Subscribe(
            [this](auto&, State* from, State& to) { recorder.Record((from ? from->Id() : "-") + ">" + to.Id()); });
        for (auto& state : machine.States()) {
            state.Entering.Subscribe([this](State& entered) { recorder.Record(entered.Id() + ".Entering"); });
            state.Exited.Subscribe([this](State& left) { recorder.Record(left.Id() + ".Exited"); });
        }
    }

    std::string Start() {
        recorder.machine->Start();
        return recorder.Take();
    }
    std::string Frame() {
        RunFrame();
        return recorder.Take();
    }
    std::string Execute(const std::string& command) {
        recorder.Execute(command);
        return recorder.Take();
    }
    std::string Current() { return recorder.machine->CurrentState() ? recorder.machine->CurrentState()->Id() : "-"; }

    Recorder recorder;
    const Engine::LogCapture log;
};

TEST_F(Machines, SwitchInAFixedOrder) {
    struct Case {
        std::string plan;
        std::map<std::string, std::string> commands;
        std::string start;
        std::string nextFrame;
    };
    // Entering a state also updates its actions once, before the event counts as fired. Finishing
    // an action in its Enter runs Exit before Entered, yet the state is left only after its other
    // actions have been entered. A state whose actions have finished and that has no transition
    // for this stops the machine.
    const Case cases[] = {
        {"A: a1 a2",
         {},
         "Firing:Entry Started a1.Awake a2.Awake ->A A.Entering a1.Enter a1.Entered a2.Enter a2.Entered "
         "a1.Update a2.Update Fired:Entry",
         "a1.Update a2.Update"},
        {"A: a1 a2 > B; B: b1",
         {{"a1.Enter", "finish a1"}, {"a2.Enter", "finish a2"}},
         "Firing:Entry Started a1.Awake a2.Awake b1.Awake ->A A.Entering a1.Enter a1.Exit a1.Entered "
         "a2.Enter a2.Exit a2.Entered A.Exited A>B B.Entering b1.Enter b1.Entered b1.Update Fired:Entry",
         "b1.Update"},
        // A nested switch ends the pass that it interrupts: a2 isn't entered, as its state has been left.
        {"A: a1 a2; B: b1",
         {{"a1.Enter", "fire a1 toB"}},
         "Firing:Entry Started a1.Awake a2.Awake b1.Awake ->A A.Entering a1.Enter a1.Exit A.Exited "
         "A>B B.Entering b1.Enter b1.Entered b1.Update a1.Entered Fired:Entry",
         "b1.Update"},
        {"A: a1",
         {{"a1.Update", "finish a1"}},
         "Firing:Entry Started a1.Awake ->A A.Entering a1.Enter a1.Entered a1.Update a1.Exit A.Exited Stopped "
         "Fired:Entry",
         ""},
        // A handler of a switch may request another switch or stop the machine: the last request wins.
        {"A: a1; B: b1",
         {{"->A", "go B"}},
         "Firing:Entry Started a1.Awake b1.Awake ->A Firing:B ->B B.Entering b1.Enter b1.Entered b1.Update Fired:B "
         "Fired:Entry",
         "b1.Update"},
        {"A: a1", {{"->A", "stop"}}, "Firing:Entry Started a1.Awake ->A Stopped Fired:Entry", ""},
        {"A: a1", {{"a1.Awake", "stop"}}, "Firing:Entry Started a1.Awake Stopped Fired:Entry", ""},
    };
    for (const auto& [plan, commands, start, nextFrame] : cases) {
        SCOPED_TRACE(plan + " " + testing::PrintToString(commands));
        // Drops the machine of the previous case and its leftover commands. The recorder keeps its
        // address, which the new actions hold by reference.
        recorder = {};
        Build(plan);
        // Set after Build and before Start, since some commands answer words of the start itself,
        // such as a1.Awake.
        recorder.commands = commands;
        EXPECT_EQ(Start(), start);
        EXPECT_EQ(Frame(), nextFrame);
    }
    EXPECT_TRUE(log.entries.empty());
}

TEST_F(Machines, ReenterTheSameStateFromWithinIt) {
    Build("A: a1 a2");
    Start();
    // The interrupted pass never reaches a2.Update. Its only update comes from the new entry, and
    // the a1.Update there finds no command left.
    recorder.commands = {{"a1.Update", "go A"}};
    EXPECT_EQ(
        Frame(),
        "a1.Update Firing:A a1.Exit a2.Exit A.Exited A>A A.Entering a1.Enter a1.Entered a2.Enter a2.Entered "
        "a1.Update a2.Update Fired:A");
    EXPECT_EQ(Current(), "A");

    recorder.commands = {{"a1.Exit", "go A"}};  // while the machine is stopping
    // The switch requested during the exit is carried out in full, and then the stop resumes and
    // leaves A a second time.
    EXPECT_EQ(
        Execute("stop"),
        "a1.Exit Firing:A a2.Exit A.Exited A>A A.Entering a1.Enter a1.Entered a2.Enter a2.Entered "
        "a1.Update a2.Update Fired:A a1.Exit a2.Exit A.Exited Stopped");
}

TEST_F(Machines, MoveOnWhenActionsFinishBetweenFrames) {
    Build("A: a1 a2 > B; B: b1");
    Start();
    EXPECT_EQ(Execute("finish a1"), "a1.Exit");
    EXPECT_EQ(Frame(), "a2.Update");
    // Finishing outside a frame exits the action at once, but the state is left only in the
    // machine's next step.
    EXPECT_EQ(Execute("finish a2"), "a2.Exit");
    EXPECT_EQ(Current(), "A");
    EXPECT_EQ(Frame(), "A.Exited A>B B.Entering b1.Enter b1.Entered b1.Update");
    EXPECT_EQ(Execute("stop"), "b1.Exit B.Exited Stopped");
    EXPECT_EQ(Frame(), "");
    // Awake is absent here, as it runs only once for each action, not on every start.
    EXPECT_EQ(
        Start(),
        "Firing:Entry Started ->A A.Entering a1.Enter a1.Entered a2.Enter a2.Entered a1.Update a2.Update Fired:Entry");
}

TEST_F(Machines, RunSequencesOneActionAfterAnother) {
    Build("A: a1 a2 a3 > B; B:", ExecutionMode::Sequence);
    recorder.commands = {{"a1.Enter", "finish a1"}, {"a2.Update", "finish a2"}};
    Start();
    // An action that follows another in a sequence isn't updated in the step that enters it. So
    // a2, entered during Start, gets its first update here, and a3 gets its own in the next frame.
    EXPECT_EQ(Frame(), "a2.Update a2.Exit a3.Enter a3.Entered");
    EXPECT_EQ(Frame(), "a3.Update");
    Execute("finish a3");
    // B has no actions and nowhere to go, so it is left and the machine stops within the same
    // step.
    EXPECT_EQ(Frame(), "A.Exited A>B B.Entering B.Exited Stopped");
}

TEST_F(Machines, ReturnToThePreviousState) {
    Build("A: a1; B: b1; C: c1");
    Start();
    Execute("go B");
    Execute("fire b1 C");  // through the event state named C
    EXPECT_EQ(Current(), "C");
    // Returning walks back through the history. After C has led back to B, "back" from B leads to
    // A and not to C again.
    Execute("fire c1 back");
    EXPECT_EQ(Current(), "B");
    Execute("fire b1 back");
    EXPECT_EQ(Current(), "A");
}

TEST_F(Machines, DetectEndlessLoopsWithinOneFrame) {
    // Neither state has actions, so each finishes as soon as it is entered and leads to the other.
    Build("A: > B; B: > A");
    int switches = 0;
    recorder.machine->StateChanged.Subscribe([&](auto&, auto*, auto&) { ++switches; });
    const auto fire = [&] {
        try {
            // Firing the entry event starts the machine just as Start does.
            recorder.machine->FireEvent("Entry");
            return std::string();
        } catch (const OverflowException& error) {
            return std::string(error.what());
        }
    };
    EXPECT_THAT(fire(), testing::StartsWith("Infinite loop detected.\nStack: A, B, A, B"));
    EXPECT_EQ(switches, 99);
    EXPECT_TRUE(recorder.machine->IsActive());
    EXPECT_EQ(Current(), "-");
    // The count of switches lasts for the whole frame, so a second attempt fails before it
    // switches at all. After the next Frame call another 99 are possible, which makes 198.
    EXPECT_NE(fire(), "");
    EXPECT_EQ(switches, 99);
    Frame();
    fire();
    EXPECT_EQ(switches, 198);
}

TEST_F(Machines, LogExceptionsOfHooksAndContinue) {
    Build("A: a1 a2 > B; B: b1");
    // The failed Enter of a2 doesn't keep it from being updated and finished during the start, so
    // only a1 is left to update in the next frame.
    recorder.commands = {{"a1.Enter", "throw"}, {"a2.Enter", "fire a2 nowhere"}, {"a2.Update", "finish a2"}};
    Start();
    // Holds the full type name, so renaming RecordingAction or moving it to another namespace
    // changes the expected log.
    const std::string action = "StateAction (Orvex::Outline::(anonymous namespace)::RecordingAction)";
    EXPECT_EQ(
        log.Texts(), (Strings{
                         "told to", action + " execution is failed. State (\"A\", \"\")",
                         "Transition not exists. State: State (\"A\", \"\")",
                         action + " execution is failed. State (\"A\", \"\")"}));
    EXPECT_EQ(Frame(), "a1.Update");  // a1 still counts as active though it has thrown, so the state doesn't finish
    EXPECT_EQ(Current(), "A");
}

TEST_F(Machines, MayBeDestroyedInAnyHook) {
    // These words all occur during Start. The recording must end with the word that dropped the
    // machine, which shows that no later hook or signal ran.
    for (const char* when : {"a1.Awake", "->A", "a1.Enter", "a1.Entered", "a1.Update", "Started", "A.Entering"}) {
        SCOPED_TRACE(when);
        Build("A: a1 a2 > B; B: b1");
        recorder.commands = {{when, "drop"}};
        EXPECT_THAT(Start(), testing::EndsWith(when));
        EXPECT_EQ(Frame(), "");
    }
    // These occur only when A is left, so the command waits through Start until "go B".
    for (const char* when : {"a1.Exit", "A.Exited", "A>B", "b1.Enter"}) {
        SCOPED_TRACE(when);
        Build("A: a1 a2 > B; B: b1");
        recorder.commands = {{when, "drop"}};
        Start();
        EXPECT_THAT(Execute("go B"), testing::EndsWith(when));
        EXPECT_EQ(Frame(), "");
    }
    EXPECT_TRUE(log.entries.empty());
}

TEST_F(Machines, CancelTheWaitsOfAStateThatIsLeft) {
    Build("A: a1 > B; B: b1 > A");
    Start();
    recorder.actions["a1"]->FinishLater(100).Forget();
    Execute("go B");
    Execute("go A");
    for (int frame = 0; frame < 10; ++frame) Frame();
    EXPECT_EQ(Current(), "A");  // the wait belonged to the first entry
    recorder.actions["a1"]->FinishLater(10).Forget();
    Frame();  // a wait ends after the machines' step ...
    EXPECT_EQ(Current(), "A");
    Frame();  // ... so that the machine moves on in the next frame
    EXPECT_EQ(Current(), "B");

    const auto token = recorder.actions["b1"]->EntryToken();  // as held by code that works for b1
    Execute("drop");
    EXPECT_TRUE(token.IsCancelled());
}

TEST_F(Machines, AreUpdatedNewestFirst) {
    std::string order;
    // Start already updates the action once, so each machine writes its name while it is being
    // made. That is why order is cleared before the first frame.
    const auto startMachine = [&](const char* name, std::function<void()> onUpdate = {}) {
        auto built = StateMachineBuilder()
                         .EventState("Entry", "A")
                         .StateBegin("A")
                         .ActionBegin()
                         .Update([&order, name, onUpdate](StateAction&) {
                             order += name;
                             if (onUpdate) onUpdate();
                         })
                         .ActionEnd()
                         .StateEnd()
                         .Build();
        built->Start();
        return built;
    };
    // Declared before the third machine, whose update refers to all three by reference, so they
    // also outlive it.
    Own<StateMachine> started;
    Own<StateMachine> first = startMachine("1");
    Own<StateMachine> second = startMachine("2");
    bool isOn = false;
    const auto third = startMachine("3", [&] {
        // Keeps the update that comes with the third machine's own start from touching the others.
        if (!isOn) return;
        first->Stop();
        second.Reset();
        if (!started) started = startMachine("4");
    });
    order.clear();
    RunFrame();
    EXPECT_EQ(std::exchange(order, {}), "321");
    isOn = true;
    RunFrame();
    // The third machine runs first, then stops the first and destroys the second before their
    // turn. The fourth writes its name while starting. From the next frame on it is the newest and
    // comes before the third.
    EXPECT_EQ(std::exchange(order, {}), "34");  // the new machine gets only the update of its entry
    isOn = false;
    RunFrame();
    EXPECT_EQ(order, "43");
}

TEST_F(Machines, AFailingOneDoesNotStopTheOthers) {
    Build("A: a1");
    Start();
    const auto failing = StateMachineBuilder()
                             .EventState("Entry", "A")
                             .StateBegin("A")
                             .ActionBegin()
                             .Update([isFirst = true](StateAction& action) mutable {
                                 // The first update belongs to the start and is let pass. The
                                 // second, in the next frame, finishes the action, and the return
                                 // then fails for want of a previous state. Being newer, this
                                 // machine runs before the fixture's, whose a1.Update must still
                                 // follow.
                                 if (!std::exchange(isFirst, false)) action.Finish();
                             })
                             .ActionEnd()
                             .Return()
                             .StateEnd()
                             .Build();
    failing->Start();
    EXPECT_EQ(Frame(), "a1.Update");
    EXPECT_THAT(log.Texts(), testing::ElementsAre(testing::HasSubstr("previous state not exists")));
}

TEST(StateMachineBuilder, RejectsInvalidDeclarations) {
    const auto errorOf = [](auto declare) -> std::string {
        try {
            StateMachineBuilder builder;
            // The common ground of all cases: event "go" leads to A, and A moves on to B when
            // finished. B is never declared, and there is no Entry event.
            auto state = builder.EventState("go", "A").StateBegin("A").Finished("B");
            declare(builder, state);
            return "";
        } catch (const std::exception& error) {
            return error.what();
        }
    };
    EXPECT_EQ(
        errorOf([](auto& builder, auto&) { builder.StateBegin(""); }),
        "Value cannot be null or empty. Parameter: stateId");
    EXPECT_EQ(
        errorOf([](auto& builder, auto&) { builder.StateBegin("A"); }),
        "An State with the same id 'A' already exists.");
    EXPECT_EQ(
        errorOf([](auto& builder, auto&) { builder.EventState("go", "B"); }),
        "An EventState with the same id 'go' already exists.");
    // Return without an event name reacts to the actions having finished, and Finished("B") has
    // already taken that event.
    EXPECT_EQ(
        errorOf([](auto&, auto& state) { state.Return(); }),
        "An Transition with the same EventName 'Finished' already exists.");
    // Ids must be unique only among their own kind, so a state may share its id with an event.
    EXPECT_EQ(errorOf([](auto& builder, auto&) { builder.StateBegin("go"); }), "");
    EXPECT_EQ(errorOf([](auto& builder, auto&) { builder.Build()->Start(); }), "Entry event state not exists.");
    EXPECT_EQ(
        errorOf([](auto& builder, auto&) { builder.Build()->FireEvent("go"); }),
        "Can't fire event. StateMachine is not active.");
    EXPECT_EQ(errorOf([](auto& builder, auto&) { builder.Build()->Stop(); }), "StateMachine is not active.");
}

}  // namespace
}  // namespace Orvex::Outline
