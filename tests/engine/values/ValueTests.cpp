/*
 * Checks the value types by sending them through text and back, pushing them to the ends of their
 * ranges and feeding them broken text. Parse answers bad input with an empty result, while
 * arithmetic or construction that leaves the range throws. The last test covers the ordered
 * containers: insertion order, stable addresses, and what copying and moving do to the entries.
 */
#include "engine/values/DateTime.h"
#include "engine/values/Decimal.h"
#include "engine/values/Format.h"
#include "engine/values/Guid.h"
#include "engine/values/OrderedMap.h"
#include "engine/values/OrderedSet.h"

namespace Engine {
namespace {

TEST(TimeSpan, RoundTripsThroughText) {
    // One tick is 100 nanoseconds, so a fraction has seven digits and 500 ms prints as .5000000.
    // The lowest 64-bit count has no positive counterpart, so neither direction may go through the
    // positive value.
    const std::pair<TimeSpan, const char*> cases[] = {
        {TimeSpan(), "00:00:00"},
        {TimeSpan(1, 2, 3) + TimeSpan::FromMilliseconds(500), "01:02:03.5000000"},
        {-TimeSpan(2, 3, 4, 5), "-2.03:04:05"},
        {TimeSpan(std::numeric_limits<std::int64_t>::min()), "-10675199.02:48:05.4775808"},
    };
    for (const auto& [span, text] : cases) {
        EXPECT_EQ(span.ToString(), text);
        EXPECT_EQ(TimeSpan::Parse(text), span);
    }
    // Hours stop at 23, since whole days belong in front of the point. 99999999 days would be
    // about 8.6e19 ticks, beyond the 64-bit limit of about 9.2e18.
    for (const char* broken :
         {"", "1", "24:00:00", "1:60:00", "01:02", "01:02:03.", "01:02:03x", "99999999.00:00:00"}) {
        EXPECT_FALSE(TimeSpan::Parse(broken)) << broken;
    }
}

TEST(TimeSpan, FormatsItsPartsAndThrowsOnOverflow) {
    EXPECT_EQ(TimeSpan(2, 5, 7, 9).ToText("d\\d\\ hh\\h"), "2d 05h");
    EXPECT_EQ((-TimeSpan(0, 1, 30)).ToText("m\\m\\ ss\\s"), "1m 30s");
    EXPECT_EQ(Format("{0:mm\\:ss}", TimeSpan(0, 7, 5)), "07:05");
    EXPECT_THROW(TimeSpan(std::numeric_limits<std::int64_t>::max()) + TimeSpan(1), std::overflow_error);
    EXPECT_THROW(-TimeSpan(std::numeric_limits<std::int64_t>::min()), std::overflow_error);
    EXPECT_THROW(TimeSpan::FromDays(1e12), std::overflow_error);
}

TEST(DateTime, RoundTripsThroughTextWithItsKind) {
    const DateTime moment(2024, 5, 6, 7, 8, 9, DateTimeKind::Utc);
    EXPECT_EQ(moment.ToString(), "2024-05-06T07:08:09Z");
    // 2,500,000 ticks are a quarter of a second. DateTime drops trailing zeros and writes .25,
    // where TimeSpan would write seven digits.
    const auto fraction = moment + TimeSpan(2'500'000);
    EXPECT_EQ(fraction.ToString(), "2024-05-06T07:08:09.25Z");
    const auto read = DateTime::Parse(fraction.ToString());
    ASSERT_TRUE(read);
    EXPECT_EQ(read->value, fraction);
    EXPECT_EQ(read->value.GetKind(), DateTimeKind::Utc);

    const auto local = DateTime::Parse("2024-05-06T07:08:09-03:30");
    ASSERT_TRUE(local);
    EXPECT_EQ(local->offset, -TimeSpan(3, 30, 0));
    EXPECT_EQ(local->value.ToString(local->offset), "2024-05-06T07:08:09-03:30");
    EXPECT_EQ(DateTime::Parse("2024-05-06T07:08:09")->value.GetKind(), DateTimeKind::Unspecified);
    for (const char* broken :
         {"", "2024-02-30T00:00:00", "2024-01-01", "0000-01-01T00:00:00", "2024-01-01T24:00:00Z",
          "2024-01-01T00:00:00Zx", "2024-01-01T00:00:00.Z"}) {
        EXPECT_FALSE(DateTime::Parse(broken)) << broken;
    }
}

TEST(DateTime, KnowsTheCalendar) {
    const DateTime leap(2024, 2, 29, 15, 30);
    EXPECT_EQ(leap.DayOfWeek(), DayOfWeek::Thursday);
    // 29 February 2025 doesn't exist, so AddMonths falls back to the last day of the month and
    // keeps the time.
    EXPECT_EQ(leap.AddMonths(12), DateTime(2025, 2, 28, 15, 30));
    EXPECT_EQ(leap.AddDays(1).Month(), 3);
    EXPECT_EQ(leap.Date(), DateTime(2024, 2, 29));
    EXPECT_EQ(DateTime().Year(), 1);
    EXPECT_EQ(DateTime().DayOfWeek(), DayOfWeek::Monday);
    EXPECT_THROW(DateTime(2023, 2, 29), std::out_of_range);
    EXPECT_THROW(DateTime() - TimeSpan(1), std::out_of_range);
    EXPECT_THROW(DateTime(9999, 12, 31).AddDays(1), std::out_of_range);
}

TEST(Decimal, StaysExact) {
    // The number of decimals is kept, so 4.90 doesn't turn into 4.9. Eighteen digits are accepted
    // and nineteen refused.
    for (const char* text : {"4.90", "0.05", "-12.345", "0", "123456789012345678"}) {
        const auto price = Decimal::Parse(text);
        ASSERT_TRUE(price) << text;
        EXPECT_EQ(price->ToString(), text);
    }
    for (const char* broken : {"", ".", "1.", ".5", "1e5", "1,5", "1234567890123456789"}) {
        EXPECT_FALSE(Decimal::Parse(broken)) << broken;
    }
    EXPECT_EQ(Decimal(499, 2), Decimal(4990, 3));
    EXPECT_LT(Decimal(499, 2), Decimal(5));
    EXPECT_EQ(Format("{0:#,0.00} {0:N1}", Decimal(123456789, 2)), "1,234,567.89 1,234,567.9");
    EXPECT_EQ(Decimal::FromDouble(0.1 + 0.2, 2).ToString(), "0.30");
}

TEST(Guid, RoundTripsThroughTextAndIsUnique) {
    const auto guid = Guid::New();
    EXPECT_NE(guid, Guid::New());
    EXPECT_EQ(Guid::Parse(guid.ToString()), guid);
    EXPECT_EQ(Guid().ToString(), "00000000-0000-0000-0000-000000000000");
    EXPECT_FALSE(Guid::Parse("0f8fad5b-d9cb-469f-a165-70867728950"));
    EXPECT_FALSE(Guid::Parse("0f8fad5b-d9cb-469f-a165-70867728950g"));
}

TEST(OrderedMap, KeepsOrderAndAddresses) {
    // The repeated "a" gets no second place; it stays between c and b, so it comes first once c is
    // erased.
    OrderedMap<std::string, int> map{{"c", 1}, {"a", 2}, {"b", 3}, {"a", 9}};
    const int* address = &map.at("a");
    for (int i = 0; i < 1000; ++i) map[std::to_string(i)] = i;
    EXPECT_EQ(address, &map.at(std::string_view("a")));
    EXPECT_TRUE(map.erase("c"));
    EXPECT_FALSE(map.erase("c"));
    map["c"] = 5;
    EXPECT_EQ(map.begin()->first, "a");
    EXPECT_EQ(std::prev(map.end())->first, "c");
    const auto copy = map;
    EXPECT_EQ(copy, map);
    auto moved = std::move(map);
    // Moving hands over the entries themselves, so pointers to them stay valid; a copy has entries
    // of its own.
    EXPECT_EQ(&moved.at("a"), address);
    EXPECT_NE(&copy.at("a"), address);
    EXPECT_THROW(copy.at("x"), std::out_of_range);
    moved.erase(moved.begin()->first);  // the key is part of the erased entry
    EXPECT_FALSE(moved.contains("a"));

    OrderedSet<int> set{3, 1, 2, 3};
    EXPECT_FALSE(set.insert(1));
    EXPECT_THAT(std::vector<int>(set.begin(), set.end()), testing::ElementsAre(3, 1, 2));
}

}  // namespace
}  // namespace Engine
