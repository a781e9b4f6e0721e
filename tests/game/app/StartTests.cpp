#include "engine/canvas/Text.h"
#include "engine/canvas/Toggle.h"
#include "engine/files/WholeFile.h"
#include "engine/frame/Application.h"
#include "engine/frame/Program.h"
#include "framework/audio/Melodane.h"
#include "framework/forms/FormManager.h"
#include "framework/kernel/KernelApplication.h"
#include "game/app/Start.h"
#include "game/app/demo/EventsWindow.h"
#include "game/app/demo/SettingsWindow.h"
#include "game/app/demo/WalletWindow.h"
#include "tests/engine/TestPointer.h"
#include "tests/engine/files/TestFolder.h"

#include <optional>
#include <string>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Tessaril {
namespace {

using Contexts::Demo::EventsWindow;
using Contexts::Demo::WalletWindow;
using Orvex::FormManagement::FormManager;
using Orvex::Kernel::KernelApplication;
using Orvex::MelodaneSystem::Melodane;
using namespace Engine::TestPointer;

/// The whole program with its real content and an empty data folder, played by pointer and keys.
class StartTest : public testing::Test {
protected:
    StartTest() { StartAgain(); }

    /// Into the battle, and out of it by its flag.
    void StartAgain() {
        program.reset();
        program.emplace(Engine::ProgramOptions{.window = false});
        Engine::Application::SetDataFolder(folder.path);
        Start();
        while (!KernelApplication::IsInitialized()) program->Frame(0.02);  // files are read as fast as they can be
        Wait();
        EXPECT_EQ(Context(), "Game");
        Click("leave");
        Wait();
        EXPECT_EQ(Context(), "Demo");
    }
    void Wait(double seconds = 1) {
        for (double time = 0; time < seconds; time += 0.02) program->Frame(0.02);
    }
    void PressEscape() {
        Send(Engine::KeyPressed{Engine::KeyCode::Escape});
        Send(Engine::KeyReleased{Engine::KeyCode::Escape});
        Wait(0.4);
    }
    static std::string Context() { return KernelApplication::CurrentContext()->GetGameObject().GetScene()->Name(); }
    static std::string Words(const std::string& owner, const std::string& name) {
        return Find(owner).Find(name)->GetComponent<Engine::Text>()->GetText();
    }
    template <class Window>
    static bool IsOpen() {
        return FormManager::Singleton()->GetForm<Window>()->IsOpen();
    }

    const Engine::TestFolder folder;
    const Engine::LogCapture log;
    std::optional<Engine::Program> program;
};

TEST_F(StartTest, WhatIsSpentStaysSpent) {
    EXPECT_FALSE(Find("context loader").IsActive());
    EXPECT_FALSE(Find("kernel loader").IsActive());
    EXPECT_EQ(Words("purse 0", "count"), "100");
    Click("plus");
    EXPECT_EQ(Words("purse 0", "count"), "200");
    Click("wallet");
    Wait();
    Click("spend");
    EXPECT_EQ(Words("Coins", "count"), "100");
    for (int i = 0; i < 3; ++i) Click("spend");
    EXPECT_EQ(Words("Coins", "count"), "0");

    StartAgain();
    EXPECT_EQ(Words("purse 0", "count"), "0");

    program.reset();
    Engine::WriteWholeFile(
        folder.path / "PersistentData/Orvex.Wallet.json", R"({"Valuables": {"Currency/Soft": {"Count": 40}}})");
    StartAgain();
    EXPECT_EQ(Words("purse 0", "count"), "40");
}

TEST_F(StartTest, EscapeClosesTheTopWindowOnly) {
    Click("events");
    Click("events");  // the veil already lies above it
    Wait();
    Click("tickets");
    Wait();
    PressEscape();
    EXPECT_TRUE(IsOpen<EventsWindow>());
    EXPECT_FALSE(IsOpen<WalletWindow>());
    PressEscape();
    EXPECT_FALSE(IsOpen<EventsWindow>());
    PressEscape();

    Click("door");
    Wait();
    EXPECT_EQ(Context(), "Game");
}

TEST_F(StartTest, MusicStaysOffWhenSwitchedOff) {
    const auto volume = [] { return Melodane::AudioMixer()->Parameter("Music.Volume"); };
    EXPECT_EQ(volume(), 0);
    Click("settings");
    Wait();
    Click("music");
    EXPECT_EQ(volume(), -80);

    StartAgain();
    EXPECT_EQ(volume(), -80);
    Click("settings");
    Wait();
    EXPECT_FALSE(Find("music").GetComponent<Engine::Toggle>()->IsOn());
}

TEST_F(StartTest, EventsFollowTheClock) {
    Click("events");
    Wait();
    EXPECT_THAT(Words("Night of portals", "state"), testing::StartsWith("Opens in"));
    Click("hour");
    Wait(0.1);
    EXPECT_THAT(Words("Night of portals", "state"), testing::StartsWith("Open for"));
    Click("day");
    Wait(0.1);
    EXPECT_EQ(Words("Night of portals", "state"), "Over");
    EXPECT_THAT(Words("Cup weekend", "state"), testing::StartsWith("Open for"));
}

}  // namespace
}  // namespace Tessaril
