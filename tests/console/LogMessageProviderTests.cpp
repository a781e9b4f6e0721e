/*
 * Logs from one thread and from many, then compares what LogMessageProvider reports. Its messages,
 * counts and limits are static, so the fixture clears the messages before a test and puts the
 * default limits back after it. Changes are announced through work posted to the main thread: a
 * subscriber hears of them when Engine::MainThread::RunPosted runs.
 */
#include "console/log/LogMessageProvider.h"
#include "engine/frame/MainThread.h"
#include "tests/engine/TestFrame.h"

#include <string>
#include <thread>
#include <vector>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Orvex::PipkinConsole {
namespace {

namespace Log = Engine::Log;

class LogMessageProviderTest : public testing::Test {
protected:
    // RunPosted delivers what Clear or an earlier test has left posted, so that it isn't counted
    // as a notification of the test that follows.
    LogMessageProviderTest() {
        LogMessageProvider::Install();
        LogMessageProvider::Clear();
        Engine::MainThread::RunPosted();
    }
    ~LogMessageProviderTest() override { LogMessageProvider::SetLimits({}); }

    const Engine::LogCapture logCapture;
};

TEST_F(LogMessageProviderTest, DropsOnlyTheOldestMessagesOfEightThreads) {
    constexpr int Threads = 8, Each = 10000, Capacity = 64896;
    int notifications = 0;
    auto subscription = LogMessageProvider::MessagesUpdated().Subscribe([&] { ++notifications; });
    {
        // The threads join when the vector is destroyed, so all 80000 messages are logged before
        // RunPosted delivers the notification.
        std::vector<std::jthread> threads;
        for (int thread = 0; thread < Threads; ++thread) {
            threads.emplace_back([thread] {
                for (int i = 0; i < Each; ++i) Log::Warning(std::to_string(thread) + " " + std::to_string(i));
            });
        }
        for (int i = 0; i < 100; ++i) EXPECT_LE(LogMessageProvider::ConsoleMessages().size(), 512);
    }
    Engine::MainThread::RunPosted();
    subscription.Dispose();
    EXPECT_EQ(LogMessageProvider::WarningCount(), Threads * Each);
    EXPECT_EQ(notifications, 1);  // once, however many messages there were

    const auto messages = LogMessageProvider::Messages();
    EXPECT_EQ(messages.size(), Capacity);
    // -1 means that no message of the thread was found yet. The first one may have any number,
    // since older ones are dropped, but later ones must follow without a gap. 80000 - 64896 =
    // 15104 messages are dropped, more than one thread writes.
    std::vector<int> next(Threads, -1);
    for (const auto& entry : messages) {
        // Splits a message such as "3 1234", which works while thread numbers have one digit.
        const int thread = entry->message[0] - '0', number = std::stoi(entry->message.substr(2));
        if (next[thread] >= 0) ASSERT_EQ(number, next[thread]) << "thread " << thread;
        next[thread] = number + 1;
    }
    // All messages of the fastest thread may be among the oldest, which were dropped.
    EXPECT_THAT(next, testing::Each(testing::AnyOf(Each, -1)));
}

TEST_F(LogMessageProviderTest, CountsByKindAndKeepsTheLatest) {
    LogMessageProvider::SetLimits({.logCapacity = 3, .consoleCapacity = 2});
    Log::Message("one");
    Log::Warning("two");
    Log::Assert(false, "three");
    Log::Exception(std::runtime_error("  four\n"));
    // The counts include dropped messages: "one" no longer fits into a log of 3, yet InfoCount is
    // 1.
    EXPECT_EQ(LogMessageProvider::InfoCount(), 1);
    EXPECT_EQ(LogMessageProvider::WarningCount(), 1);
    EXPECT_EQ(LogMessageProvider::ErrorCount(), 2);
    const auto texts = [](const auto& entries) {
        std::vector<std::string> found;
        for (const auto& entry : entries) found.push_back(entry->message);
        return found;
    };
    EXPECT_THAT(texts(LogMessageProvider::Messages()), testing::ElementsAre("two", "three", "four"));
    EXPECT_THAT(texts(LogMessageProvider::ConsoleMessages()), testing::ElementsAre("three", "four"));
    EXPECT_THAT(
        LogMessageProvider::Messages().back()->ToString(),
        testing::MatchesRegex(".Exception. ../../.... ..:..:.. [AP]M - four\n.*TestBody.*"));

    LogMessageProvider::Clear();
    EXPECT_EQ(LogMessageProvider::ErrorCount(), 0);
    LogMessageProvider::SetLimits({.logCapacity = 0});  // the minimum is 1
    Log::Message("last");
    EXPECT_THAT(texts(LogMessageProvider::Messages()), testing::ElementsAre("last"));
}

TEST_F(LogMessageProviderTest, StripsMarkupTags) {
    // A tag has to end on its own line, and the result isn't stripped again: "<<color=red>x>"
    // without its colour tag is "<x>", which stays. With All, the first "<" already begins the
    // tag.
    const struct {
        std::string message, color, all;
    } cases[] = {
        {"<color=red>Boss</color> <b>won</b>", "Boss <b>won</b>", "Boss won"},
        {"a < b", "a < b", "a < b"},
        {"<color=re\nd>x", "<color=re\nd>x", "<color=re\nd>x"},
        {"<<color=red>x>", "<x>", "x>"},
        {"", "", ""},
    };
    for (const auto& each : cases) {
        EXPECT_EQ(LogMessageProvider::GetStrippedMessage(each.message, LogStripTags::None), each.message);
        EXPECT_EQ(LogMessageProvider::GetStrippedMessage(each.message, LogStripTags::Color), each.color);
        EXPECT_EQ(LogMessageProvider::GetStrippedMessage(each.message, LogStripTags::All), each.all);
    }
}

}  // namespace
}  // namespace Orvex::PipkinConsole
