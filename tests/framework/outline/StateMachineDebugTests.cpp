/*
 * Checks what the debugging aids show of a running state machine: coloured log lines, a list of
 * lines with progress and colour, and an on-screen label. Both tests build a small machine around
 * an action that only sets its progress, attach the aid before the machine starts, and compare the
 * text after some frames. The second also destroys the machine to see the overlay go with it.
 */
#include "engine/frame/Program.h"
#include "engine/scene/Scene.h"
#include "framework/FrameworkClasses.h"
#include "framework/outline/StateMachineBuilder.h"
#include "framework/outline/StateMachineDebug.h"
#include "framework/outline/StateMachineOverlay.h"
#include "tests/engine/TestFrame.h"

namespace Orvex::Outline {
namespace {

class Loading final : public StateAction {
public:
    void Enter() override { Progress = 0.456f; }
};

TEST(StateMachineDebug, LogsAndListsWhatRuns) {
    const Engine::LogCapture log;
    const auto machine =
        StateMachineBuilder().EventState("Entry", "Load").StateBegin("Load").Action<Loading>().StateEnd().Build();
    const StateMachineDebug debug(machine);
    Engine::RunFrame();
    // Read right before Start, as each expected line opens with the number of the frame in which
    // it was logged.
    const int frame = Engine::Time::Frame();
    machine->Start();
    const auto at = "[" + std::to_string(frame) + "]  ";
    // The Entry line comes last: the event is logged once the switch that it causes has run.
    EXPECT_EQ(
        log.Texts(),
        (std::vector<std::string>{
            at + "<color=#77ff77><b>[FSM] Started</b></color>",
            at + "<color=#cc7fff><b>[FSM] StateChanged: [NULL] >> Load</b></color>",
            at + "<color=#00cccc><b>[STATE] Load - Enter</b></color>", at + "<i>[ACTION] Load.Loading - Entering</i>",
            at + "<color=#cc7f00><b>[FSM] Event: Entry</b></color>"}));

    Engine::RunFrame(0.25);
    ColorStateManager::Update();
    std::string overlay;
    // The progress of 0.456 is listed as 46%, so it is rounded and not cut off.
    for (const auto& line : debug.Lines()) overlay += line.text + "\n";
    EXPECT_EQ(
        overlay, "StateMachine: ()\n\n| EventState: Entry >> Load\n\n| State: Load\n|   Action: Loading - 46%\n\n");
    EXPECT_EQ(debug.Lines()[0].color, glm::vec4(0.25f, 0.75f, 0.25f, 1));  // half way from grey to green
    Engine::Scenes::UnloadAll();
}

TEST(StateMachineOverlay, ShowsTheMachineUntilItIsDestroyed) {
    Engine::Program program({.window = false});
    RegisterFrameworkClasses();
    auto machine = StateMachineBuilder()
                       .EventState("Entry", "Load")
                       .EventState("Leave", "Idle")
                       .StateBegin("Load")
                       .Action<Loading>()
                       .StateEnd()
                       .StateBegin("Idle")
                       .Action<Loading>()
                       .Return("back")
                       .StateEnd()
                       .Build();
    const Engine::LogCapture log;
    const auto overlay = StateMachineOverlay::Show(machine);
    machine->Start();
    // Idle is entered from Load, so the label names Load after << as the state to which "back"
    // would lead.
    machine->FireEvent("Leave");
    for (int frame = 0; frame < 10; ++frame) program.Frame(0.02);
    const auto label = overlay->GetComponent<Engine::Text>();
    EXPECT_FALSE(label->CatchesPointer());  // the game below still gets the pointer
    EXPECT_THAT(label->GetText(), testing::HasSubstr("| State: Idle << Load</color>"));
    machine.Reset();
    // The overlay has one frame to notice the loss, after which its handle tests false.
    program.Frame(0.02);
    EXPECT_FALSE(overlay);
}

}  // namespace
}  // namespace Orvex::Outline
