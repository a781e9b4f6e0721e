#include "services/sdk/ReminderEvent.h"
#include "tests/game/WholeGameTest.h"

namespace UI {
namespace {

using ReminderBannerTest = Tessaril::WholeGameTest;

TEST_F(ReminderBannerTest, ShowsRemindersOneByOneForAWhileOrUntilClicked) {
    std::string pressed;
    for (const std::string title : {"first", "second"}) {
        Orvex::EventRouting::EventRouter::Singleton()->Publish(
            Sdk::ReminderEvent{title, "words", [&pressed, title] { pressed += title; }});
    }
    const auto& banner = Engine::TestPointer::Find("reminder banner").Find("banner");
    Wait();
    EXPECT_EQ(TextOf("banner", "title label"), "first");
    Wait(6);
    EXPECT_EQ(TextOf("banner", "title label"), "second");
    Engine::TestPointer::Click(*banner);
    Wait();
    EXPECT_FALSE(banner->IsActive());
    EXPECT_EQ(pressed, "second");
}

}  // namespace
}  // namespace UI
