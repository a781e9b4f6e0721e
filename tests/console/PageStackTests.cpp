#include "console/shell/PipkinEvents.h"
#include "framework/events/EventRouter.h"
#include "tests/console/ConsoleTest.h"

#include <map>
#include <sstream>
#include <string>

namespace Orvex::PipkinConsole {
namespace {

using EventRouting::EventRouter;

/// Names pages by letters. The test owns them, as the console owns the log page.
class PageStackTest : public ConsoleTest {
protected:
    PageStackTest() {
        EventRouter::Singleton()->Subscribe<PipkinEvents::PageOpenedEvent>(
            [this](const PipkinEvents::PageOpenedEvent& event) { events.push_back("+" + event.Page->Name()); });
        EventRouter::Singleton()->Subscribe<PipkinEvents::PageClosedEvent>(
            [this](const PipkinEvents::PageClosedEvent& event) { events.push_back("-" + event.Page->Name()); });
    }

    /// Runs steps: a letter opens its page, "<" pops the top one, "x" closes all, "." waits for a tenth of a second.
    void RunSteps(const std::string& steps) {
        for (const char step : steps) {
            if (step == '<') {
                Pipkin::Singleton()->PopPage();
            } else if (step == 'x') {
                Pipkin::Singleton()->ClosePages();
            } else if (step == '.') {
                Wait(100);
            } else {
                auto& page = pages[step];
                if (!page) page = New<Page>().WithName(std::string(1, step));
                Pipkin::Singleton()->PushPage(*page);
            }
        }
    }
    /// Returns the pages in the stack, the hidden ones in parentheses.
    static std::string Stack() {
        std::string stack;
        for (const auto& page : Pipkin::Singleton()->GetPages()) {
            const bool isVisible = page->Style().Get(&Engine::ElementStyle::display) != Engine::DisplayStyle::None;
            stack += isVisible ? page->Name() : "(" + page->Name() + ")";
        }
        return stack;
    }

    std::map<char, Engine::Own<Page>> pages;
    std::vector<std::string> events;
};

TEST_F(PageStackTest, ReachesTheRequestedStateWhateverTheTiming) {
    const struct {
        std::string steps, stack;
        std::vector<std::string> events;  // simultaneous events come in any order
    } cases[] = {
        {"A...", "A", {"+A"}},
        {"A...B...", "(A)B", {"+A", "+B", "-A"}},
        {"A...B...<...", "A", {"+A", "+B", "-A", "+A", "-B"}},
        {"A...<...", "", {"+A", "-A"}},
        {"A...B...C...x...", "", {"+A", "+B", "-A", "+C", "-B", "-A", "-B", "-C"}},
        // A second pop is ignored while the first page is still leaving.
        {"A...B...<<...", "A", {"+A", "+B", "-A", "+A", "-B"}},
        // A page that is opened again while it closes stays open.
        {"A...B...<.B...", "(A)B", {"+A", "+B", "-A", "+A", "+B", "-A"}},
        {"A...<.A...", "A", {"+A", "+A"}},
        {"A...B.<...", "A", {"+A", "+B", "+A", "-B"}},
        {"A...B...x.A...", "A", {"+A", "+B", "-A", "+A", "-B"}},
        // Going back doesn't reopen pages that are closing.
        {"A...B...x.<...", "", {"+A", "+B", "-A", "-A", "-B"}},
        {"A...B...x.C...", "C", {"+A", "+B", "-A", "+C", "-A", "-B"}},
        // Opening a page that is already in the stack goes back to it.
        {"A...B...C...A...", "A", {"+A", "+B", "-A", "+C", "-B", "+A", "-B", "-C"}},
        {"A...A...", "A", {"+A", "+A"}},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.steps);
        events.clear();
        RunSteps(each.steps);
        EXPECT_EQ(Stack(), each.stack);
        EXPECT_THAT(events, testing::UnorderedElementsAreArray(each.events));
        RunSteps("x...");
        EXPECT_FALSE(ClickLock::IsHeld());
    }
}

TEST_F(PageStackTest, PagesOwnedByTheConsoleAreDestroyedOnceClosed) {
    const Engine::Ref<Page> page = [] {
        auto created = New<Page>();
        const Engine::Ref<Page> reference = created;
        Pipkin::Singleton()->PushPage(std::move(created));
        return reference;
    }();
    Pipkin::Singleton()->PopPage();
    Wait(200);
    EXPECT_TRUE(page);
    Wait(100);
    EXPECT_FALSE(page);
    EXPECT_THAT(log.Texts(), testing::ElementsAre(testing::HasSubstr("Can't pop page, stack is empty.")));
}

TEST_F(PageStackTest, ThereIsOnlyOneConsole) {
    const auto first = Pipkin::Singleton();
    const auto second = Engine::Assets::Load<Engine::Template>("Console/Console")->Instantiate();
    Wait(20);
    EXPECT_FALSE(second);
    EXPECT_EQ(Pipkin::Singleton(), first);
    EXPECT_THAT(log.Texts(), testing::ElementsAre("Cannot create Pipkin because another instance already exists."));
}

TEST_F(PageStackTest, TheFirstPageHasNoBackButton) {
    RunSteps("A...B...");
    EXPECT_FALSE(pages['A']->Header()->DisplayBackButton());
    EXPECT_TRUE(pages['B']->Header()->DisplayBackButton());
}

}  // namespace
}  // namespace Orvex::PipkinConsole
