#include "framework/events/EventRouter.h"
#include "framework/events/EventRouterDebugger.h"

namespace Orvex::EventRouting::Debugger {
namespace {

using namespace EventRouterDebugger;

struct Recorded {};

[[gnu::noinline]] void PublishSomething() {
    RegisterPublishedEvent(TypeOf<Recorded>());
    asm("");  // keeps the call above from being a tail call, so that this function stays on the stack
}

TEST(EventRouterDebugger, NamesTheCaller) {
    PublishSomething();
    const EventRouterDebuggerFrame caller(2);
    PublishSomething();
    {
        const EventRouterDebuggerFrame farOut(1000);
        EXPECT_EQ(EventRouterDebuggerFrame::FrameIndex(), 1002);
        PublishSomething();
    }
    EXPECT_EQ(EventRouterDebuggerFrame::FrameIndex(), 2);
    const auto records = std::exchange(PublishedEvent, {});
    ASSERT_EQ(records.size(), 3u);
    EXPECT_THAT(records[0].CallerMethodName, testing::HasSubstr("GetDebugInfo"));
    EXPECT_THAT(records[1].CallerMethodName, testing::HasSubstr("PublishSomething"));
    EXPECT_THAT(records[1].FileName, testing::HasSubstr("EventRouterDebuggerTests.cpp"));
    EXPECT_EQ(records[1].EventType->FullName(), "Orvex.EventRouting.Debugger.(anonymous namespace).Recorded");
}

TEST(EventRouterDebugger, ForgetsTheOldestRecordOfASubscription) {
    auto first = EventRouter::Singleton()->Subscribe<Recorded>([] {});
    auto second = EventRouter::Singleton()->Subscribe<Recorded>([] {});
    for (const auto& handle : {first, second, first}) RegisterSubscription(TypeOf<Recorded>(), handle);
    UnRegisterSubscription(first);
    ASSERT_EQ(Subscriptions.size(), 2u);
    EXPECT_EQ(Subscriptions[0].Subscription, second);
    UnregisterSubscriptions();
    EXPECT_TRUE(Subscriptions.empty());
    first.Dispose();
    second.Dispose();
}

}  // namespace
}  // namespace Orvex::EventRouting::Debugger
