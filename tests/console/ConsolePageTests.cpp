#include "engine/input/Clipboard.h"
#include "tests/console/ConsoleTest.h"

#include <algorithm>
#include <map>
#include <ranges>
#include <string>
#include <thread>
#include <vector>

namespace Orvex::PipkinConsole {
namespace {

namespace Log = Engine::Log;
using testing::ElementsAre;

/// The log page, with more messages in the log than it lists.
class ConsolePageTest : public ConsoleTest {
protected:
    ConsolePageTest() {
        LogMessageProvider::Clear();
        for (int i = 0; i < 600; ++i) Log::Message("message " + std::to_string(i));
        Log::Warning("warning");
        Log::Error("error");
        const auto console = Pipkin::Singleton();
        console->PushPage(console->ConsolePage());
        Wait(500);
    }

    /// Returns the first control on the page with this class.
    static VisualControl& FindByClass(std::string_view className) {
        auto& page = Pipkin::Singleton()->ConsolePage().RootVisualElement();
        return *VisualControl::ControlOf(page.Find("", {className}).Get());
    }
    /// Returns the visible messages from top to bottom, and checks that their rows leave no gaps.
    std::vector<std::string> Rows() {
        std::map<float, LogMessageControl*> rows;
        auto& page = Pipkin::Singleton()->ConsolePage().RootVisualElement();
        page.FindWhere([&](Engine::Element& element) {
            auto* row = dynamic_cast<LogMessageControl*>(VisualControl::ControlOf(&element));
            const auto* item = element.Parent();
            if (row && Extensions::IsDisplayed(*item)) rows[item->BoundsInPanel().min.y] = row;
            return false;
        });
        std::vector<std::string> messages;
        float bottom = rows.empty() ? 0 : rows.begin()->first;
        for (const auto& [top, row] : rows) {
            EXPECT_NEAR(top, bottom, 0.1) << row->Data()->message;
            bottom = row->RootVisualElement().Parent()->BoundsInPanel().Max().y;
            messages.push_back(row->Data()->message);
        }
        return messages;
    }
    static std::vector<std::string> Toasts() {
        std::vector<std::string> titles;
        for (const auto& toast : Pipkin::Singleton()->GetToasts()) titles.push_back(toast->Title().RawValue());
        return titles;
    }
};

TEST_F(ConsolePageTest, FiltersMessagesByKind) {
    EXPECT_EQ(Rows().back(), "error");
    Click(FindByClass("info"));
    Wait(50);
    EXPECT_THAT(Rows(), ElementsAre("warning", "error"));
    Click(FindByClass("error"));
    Wait(50);
    EXPECT_THAT(Rows(), ElementsAre("warning"));
    Click(FindByClass("clear"));
    Wait(50);
    EXPECT_THAT(Rows(), ElementsAre());
    Log::Assert(false, "left out");
    Log::Warning("new");
    Wait(50);
    EXPECT_THAT(Rows(), ElementsAre("new"));
    Click(FindByClass("copy"));
    EXPECT_THAT(Engine::Clipboard::Get(), testing::ContainsRegex("\\[Assert\\].*left out\n.*\n\n\\[Warning\\].*new\n"));
}

TEST_F(ConsolePageTest, FollowsTheNewestMessageUntilScrolled) {
    Log::Message("newer");
    Wait(100);
    EXPECT_EQ(Rows().back(), "newer");
    Send(Engine::WheelTurned{CenterOf(FindByClass("list-view-control")), {0, 3}});
    EXPECT_THAT(Toasts(), ElementsAre("Auto scroll OFF"));
    Wait(500);
    const auto before = Rows();
    EXPECT_NE(before.back(), "newer");
    Log::Message("newest");
    Wait(100);
    EXPECT_EQ(Rows(), before);
    Click(FindByClass("align"));
    Wait(500);
    EXPECT_EQ(Rows().back(), "newest");
}

TEST_F(ConsolePageTest, RowsKeepTheirPlacesWhileMessagesPourIn) {
    const std::string lines = "one\ntwo\nthree\nfour";
    for (int frame = 0; frame < 60; ++frame) {
        std::vector<std::jthread> threads;
        for (int thread = 0; thread < 8; ++thread) {
            threads.emplace_back([&, thread] {
                for (int i = 0; i < 7 + thread; ++i) Log::Message(lines.substr(0, i % 3 * 5 + 3));
            });
        }
        threads.clear();
        Wait(10);
    }
    Log::Message("last");
    Wait(500);
    EXPECT_EQ(Rows().back(), "last");
}

TEST_F(ConsolePageTest, PressingARowShowsTheWholeMessage) {
    auto& page = Pipkin::Singleton()->ConsolePage();
    Send(Engine::PointerPressed{CenterOf(page)});
    Send(Engine::PointerReleased{CenterOf(page)});
    Wait(300);
    const auto overlays = Pipkin::Singleton()->GetOverlays();
    ASSERT_EQ(overlays.size(), 1);
    EXPECT_TRUE(overlays[0]->ClassListContains("log-type--Log"));
}

}  // namespace
}  // namespace Orvex::PipkinConsole
