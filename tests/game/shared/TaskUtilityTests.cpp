/*
 * Checks a delay that follows the time scale and a wait for an event that meets a condition. Both
 * tests drive the frames by hand and look at whether the task has ended.
 */
#include "framework/core/Exceptions.h"
#include "game/shared/CommonEvents.h"
#include "game/shared/TaskUtility.h"
#include "tests/engine/TestFrame.h"

namespace {

using CommonEvents::CurrencyCountChangedEvent;
using Orvex::EventRouting::EventRouter;

TEST(TaskUtility, DividesDelaysByTheTimeScale) {
    const Engine::LogCapture log;
    // Counts the frames of 0.1 seconds until the delay ends, and gives up at 50.
    const auto framesOf = [](int milliseconds, float scale) {
        Engine::Time::SetScale(scale);
        Engine::RunFrame(0);
        const auto task = TaskUtility::DelayWithTimeScale(milliseconds);
        int frames = 0;
        for (; !task.IsEnded() && frames < 50; ++frames) Engine::RunFrame(0.1);
        Engine::Time::SetScale(1);
        Engine::RunFrame(0);
        // Failure also ends a task, so the exception is passed on here for the checks below.
        if (task.IsEnded()) task.GetState()->ThrowIfFailedOrCancelled();
        return frames;
    };
    // 1000 ms at scale 2 last 500 ms, which is 5 frames; at 0.5 they last 2000 ms, which is 20.
    EXPECT_EQ(framesOf(1000, 1), 10);
    EXPECT_EQ(framesOf(1000, 2), 5);
    EXPECT_EQ(framesOf(1000, 0.5f), 20);
    EXPECT_EQ(framesOf(0, 1), 0);
    // A delay of -1 doesn't end, so the count reaches its limit and the task must be ended by
    // hand.
    EXPECT_EQ(framesOf(-1, 1), 50);
    Engine::EndAllTasks();
    EXPECT_THROW(framesOf(-5, 1), Orvex::ArgumentOutOfRangeException);
    EXPECT_THROW(framesOf(1000, 0), Orvex::ArgumentOutOfRangeException);
}

TEST(TaskUtility, WaitsForTheNextMatchingEvent) {
    const auto publish = [](int count) {
        EventRouter::Singleton()->Publish(CurrencyCountChangedEvent{.Count = count});
    };
    // Published before anybody waits, so it must not end the task below.
    publish(3);
    int calls = 0;
    const auto task = TaskUtility::WaitForMessage<CurrencyCountChangedEvent>([&](const auto& event) {
        ++calls;
        return event.Count == 3;
    });
    publish(2);
    Engine::RunFrame();
    EXPECT_FALSE(task.IsEnded());
    // The first 3 is accepted, and the second no longer reaches the condition: with the earlier 2
    // that makes two calls. The task itself ends in the next frame.
    publish(3);
    publish(3);
    EXPECT_FALSE(task.IsEnded());
    Engine::RunFrame();
    EXPECT_TRUE(task.IsEnded());
    EXPECT_EQ(calls, 2);
    EXPECT_TRUE(EventRouter::Singleton()->Handlers().empty());
}

}  // namespace
