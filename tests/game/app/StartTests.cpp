#include "engine/canvas/Text.h"
#include "engine/files/WholeFile.h"
#include "engine/frame/Application.h"
#include "engine/frame/Program.h"
#include "framework/kernel/KernelApplication.h"
#include "game/app/Start.h"
#include "tests/engine/TestPointer.h"
#include "tests/engine/files/TestFolder.h"

#include <optional>
#include <string>

#include <gtest/gtest.h>

namespace Tessaril {
namespace {

using Orvex::Kernel::KernelApplication;

/// The whole program with its real content and an empty data folder, played by the pointer.
class StartTest : public testing::Test {
protected:
    StartTest() { StartAgain(); }

    void StartAgain() {
        program.reset();
        program.emplace(Engine::ProgramOptions{.window = false});
        Engine::Application::SetDataFolder(folder.path);
        Start();
        while (!KernelApplication::IsInitialized()) program->Frame(0.02);  // files are read as fast as they can be
        Wait();
        EXPECT_EQ(Context(), "Game");
        KernelApplication::Singleton()->LoadSceneContextAsync("Demo").Forget();
        Wait();
    }
    void Wait(double seconds = 1) {
        for (double time = 0; time < seconds; time += 0.02) program->Frame(0.02);
    }
    static std::string Context() { return KernelApplication::CurrentContext()->GetGameObject().GetScene()->Name(); }
    static std::string Count() { return Engine::TestPointer::Find("count").GetComponent<Engine::Text>()->GetText(); }

    const Engine::TestFolder folder;
    const Engine::LogCapture log;
    std::optional<Engine::Program> program;
};

TEST_F(StartTest, AClickIsStillThereAfterARestart) {
    EXPECT_EQ(Context(), "Demo");
    EXPECT_FALSE(Engine::TestPointer::Find("context loader").IsActive());
    EXPECT_FALSE(Engine::TestPointer::Find("kernel loader").IsActive());
    EXPECT_EQ(Count(), "0");
    Engine::TestPointer::Click("big chip");
    Engine::TestPointer::Click("big chip");
    EXPECT_EQ(Count(), "2");

    Engine::TestPointer::Click("door");
    Wait();
    EXPECT_EQ(Context(), "DemoTable");
    EXPECT_EQ(Count(), "2");
    Engine::TestPointer::Click("big chip");
    Engine::TestPointer::Click("door");
    Wait();
    EXPECT_EQ(Context(), "Demo");

    StartAgain();
    EXPECT_EQ(Count(), "3");

    program.reset();
    Engine::WriteWholeFile(folder.path / "PersistentData/Demo.json", R"({"chips": 40})");
    StartAgain();
    EXPECT_EQ(Count(), "40");
}

}  // namespace
}  // namespace Tessaril
