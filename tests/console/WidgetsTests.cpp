/*
 * Drives the console's overlay widgets through log messages, settings and clicks, and checks when
 * they are shown, where they are and what they say. Widgets react in later frames, so the helpers
 * wait before they read a widget's state.
 */
#include "console/widgets/OverlayWidgetsExtensions.h"
#include "tests/console/ConsoleTest.h"

#include <string>
#include <vector>

namespace Orvex::PipkinConsole {
namespace {

namespace Log = Engine::Log;
using namespace OverlayWidgetsExtensions;
using testing::ElementsAre;

using WidgetsTest = ConsoleTest;

TEST_F(WidgetsTest, ErrorsShowAButtonThatOpensTheLog) {
    LogMessageProvider::Clear();
    const auto console = Pipkin::Singleton();
    const auto* widget = GetConsoleOverlayWidget(*console);
    const auto isShown = [&] {
        Wait(50);
        return widget->Display();
    };
    Log::Warning("no error");
    EXPECT_FALSE(isShown());
    Log::Error("one");
    EXPECT_TRUE(isShown());
    // Opening the log counts as having seen its errors: the button stays hidden after the pages
    // close, until a new error comes. Clearing the messages hides it too.
    Click(*widget->Children().front());
    Wait(300);
    EXPECT_EQ(console->CurrentPage(), &console->ConsolePage());
    console->ClosePages();
    Wait(300);
    EXPECT_FALSE(isShown());
    Log::Assert(false, "two");
    EXPECT_TRUE(isShown());
    LogMessageProvider::Clear();
    EXPECT_FALSE(isShown());
    Log::Error("three");
    EXPECT_TRUE(isShown());
}

TEST_F(WidgetsTest, FollowTheirSettings) {
    auto& settings = PipkinSettings::Singleton()->pipkinOverlayWidget;
    auto* home = GetPipkinOverlayWidget(*Pipkin::Singleton());
    const auto bounds = [&] {
        Wait(50);
        return home->Children().front()->RootVisualElement().BoundsInPanel();
    };
    EXPECT_EQ(bounds().size, glm::vec2(0)) << "hidden while a click would do nothing";
    // Even an empty handler gives the widget something to do, so it takes up space from now on.
    home->SubscribeClicked([] {});
    settings.position = OverlayWidgetPosition::BottomLeft;
    settings.offset = {10, 20};
    EXPECT_EQ(bounds().min.x, 10);
    // Offsets count inwards from the chosen corner: 20 up from the bottom of a panel 658 high, and
    // below, 10 left from the right edge of one 320 wide.
    EXPECT_EQ(bounds().Max().y, 658 - 20);
    settings.position = OverlayWidgetPosition::TopRight;
    EXPECT_EQ(bounds().Max().x, 320 - 10);
    EXPECT_EQ(bounds().min.y, 20);
    // A notch in the screen pushes widgets inwards.
    Engine::Screen::SetUnsafeMargins({0, 0}, {0.1f, 0});
    Engine::Screen::SetWindowSize({320, 659});
    // A tenth of the width is lost on the right: 320 * 0.9 - 10 = 278.
    EXPECT_NEAR(bounds().Max().x, 320 * 0.9f - 10, 0.1);
    Engine::Screen::SetUnsafeMargins({0, 0}, {0, 0});
    settings.enabled = false;
    // Called only for its wait, in which the widget takes up the setting.
    bounds();
    EXPECT_FALSE(home->Display());
}

TEST_F(WidgetsTest, MessagesDisappearAfterTheirTime) {
    auto& logger = Pipkin::Singleton()->Logger();
    const auto messages = [&] {
        std::vector<std::string> texts;
        for (const auto& item : logger.Children()) texts.push_back(item.As<LogOverlayItem>()->Text().RawValue());
        return texts;
    };
    logger.SetMessageDisplayTime(1);
    for (const auto* text : {"1", "2", "3", "4", "5", "6", "7"}) logger.Message(text);
    Wait(300);
    EXPECT_THAT(messages(), ElementsAre("3", "4", "5", "6", "7"));
    // The new time holds for later messages: "3" to "7" keep their one second and are gone after
    // 1.3 seconds, while "8" remains.
    logger.SetMessageDisplayTime(10);
    logger.Message("8");
    Wait(1000);
    EXPECT_THAT(messages(), ElementsAre("8"));
}

}  // namespace
}  // namespace Orvex::PipkinConsole
