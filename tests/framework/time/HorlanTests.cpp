#include "engine/files/WholeFile.h"
#include "framework/time/Horlan.h"
#include "framework/time/HorlanEvents.h"
#include "framework/time/HorlanExtensions.h"
#include "tests/framework/ServicesTest.h"

namespace Orvex::HorlanLoop {
namespace {

using Engine::DateTime;
using Engine::DayOfWeek;
using Engine::TimeSpan;

class HorlanTest : public ServicesTest {
protected:
    HorlanTest() {
        StartProgram();
        Start();
    }
    void Start() {
        Await(Horlan::Singleton()->InitializeAsync());
        ASSERT_TRUE(Horlan::Singleton()->IsInitialized());
    }
};

TEST_F(HorlanTest, TicksOnceWhenMoreThanASecondHasPassed) {
    int ticks = 0;
    Subscribe<TickEvent>([&] { ++ticks; });
    const auto count = [&](std::initializer_list<double> frames) {
        std::vector<int> after;
        for (const double seconds : frames) {
            Frame(seconds);
            after.push_back(std::exchange(ticks, 0));
        }
        return after;
    };
    Engine::Time::SetScale(0);  // the clock runs in the player's time, not in game time
    EXPECT_THAT(count({0.5, 0.5, 0.5, 0.5, 0.5}), testing::ElementsAre(0, 0, 1, 0, 1));
    EXPECT_THAT(count({0.5, 3.75, 0.5, 0.25}), testing::ElementsAre(0, 1, 1, 0));
}

TEST_F(HorlanTest, ShiftsTheTimeAndRemembersTheOffset) {
    std::vector<TimeSpan> changes;
    Subscribe<TimeOffsetChangedEvent>([&](const TimeOffsetChangedEvent& event) { changes.push_back(event.Diff()); });
    auto& horlan = *Horlan::Singleton();
    horlan.SetUtcNow(clock.AddDays(2));
    horlan.SetTimeOffset(TimeSpan::FromDays(2));
    AddTimeOffset(horlan, TimeSpan(1, 0, 0));
    EXPECT_THAT(changes, testing::ElementsAre(TimeSpan::FromDays(2), TimeSpan(1, 0, 0)));
    EXPECT_EQ(horlan.UtcNow(), clock.AddDays(2).AddHours(1));
    EXPECT_EQ(horlan.Now(), clock.AddDays(2).AddHours(3));

    Frame();
    Subscribe<TimeOffsetChangedEvent>([] { throw std::runtime_error("a listener fails"); });
    EXPECT_THROW(AddTimeOffset(horlan, TimeSpan(1, 0, 0)), std::runtime_error);  // the offset has changed nevertheless
    Frame();
    Restart();
    EXPECT_THROW(Horlan::Singleton()->UtcNow(), Core::NotInitializedException);
    Start();
    EXPECT_EQ(Horlan::Singleton()->TimeOffset(), TimeSpan(2, 2, 0, 0));
}

TEST_F(HorlanTest, RejectsTimesOutOfRange) {
    auto& horlan = *Horlan::Singleton();
    for (const int days : {4'000'000, -1'000'000}) EXPECT_ANY_THROW(AddTimeOffset(horlan, TimeSpan::FromDays(days)));
    EXPECT_EQ(horlan.UtcNow(), clock);
}

TEST_F(HorlanTest, StartsWithoutAnOffsetIfItsRecordIsBroken) {
    for (const auto* record :
         {R"({"TimeOffset": "soon"})", R"({"TimeOffset": "4000000.00:00:00"})",
          R"({"TimeOffset": "-900000.00:00:00"})"}) {
        EndProgram();
        Engine::WriteWholeFile(RecordFile("Orvex.Horlan"), record);
        const Engine::LogCapture log;
        StartProgram();
        Start();
        EXPECT_EQ(Horlan::Singleton()->TimeOffset(), TimeSpan()) << record;
        EXPECT_EQ(Horlan::Singleton()->UtcNow(), clock);
        EXPECT_THAT(log.Texts(), testing::Contains(testing::ContainsRegex("TimeOffset|saved offset"))) << record;
    }
}

TEST(HorlanExtensions, FormatTimes) {
    const auto formatShortest = [](TimeSpan span) {
        return ToShortestCeilTimeFromSecToYears(span, "Y", "M", "d", "h", "m", "s");
    };
    const std::pair<TimeSpan, const char*> ceilings[] = {
        {TimeSpan(0, 1, 0), "60s"},     {TimeSpan(0, 1, 1), "2m"},       {TimeSpan::FromDays(3), "3d"},
        {TimeSpan(2, 0, 0, 1), "3d"},   {TimeSpan(2, 0, 0, 0, 1), "2d"}, {-TimeSpan(0, 1, 30), "2m"},
        {TimeSpan::FromDays(61), "3M"}, {TimeSpan::FromDays(60), "60d"}, {TimeSpan::FromDays(731), "3Y"}};
    for (const auto& [span, text] : ceilings) EXPECT_EQ(formatShortest(span), text) << span.ToString();

    const auto formatShort = [](TimeSpan span) { return ToShortTimeFromSecToHours(span, ":", "h", "m", "s"); };
    EXPECT_EQ(formatShort(TimeSpan(0, 9, 5)), "09m:05s");
    EXPECT_EQ(formatShort(TimeSpan(0, 12, 5)), "12m");
    EXPECT_EQ(formatShort(TimeSpan(26, 3, 0)), "26h:03m");
    EXPECT_EQ(ToShortFormattedTime(TimeSpan(1, 0, 0), " ", "d", "h", "m", "s"), "1h 00m");

    const DateTime wednesday(2026, 3, 4, 15, 30);
    EXPECT_EQ(GetNextWeekday(wednesday, DayOfWeek::Wednesday), DateTime(2026, 3, 4));
    EXPECT_EQ(GetNextWeekday(wednesday, DayOfWeek::Tuesday), DateTime(2026, 3, 10));
    for (const auto& [scale, wait] : {std::pair(1.5f, 1000), {2.9f, 500}, {0.5f, 0}, {0.0f, 0}}) {
        Engine::Time::SetScale(scale);
        EXPECT_EQ(FormatToStelarTime(1000), wait);
    }
    Engine::Time::SetScale(1);
}

}  // namespace
}  // namespace Orvex::HorlanLoop
