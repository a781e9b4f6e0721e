/*
 * Pins down the JSON text of saved records and how much variation reading accepts. A record with
 * many kinds of members is filled, written and compared with a fixed text, and that text is read
 * back into a new record. Further tests give the same serializer hand-edited files, wrong values
 * and randomly changed text. The tests share one constant serializer and the device's time zone,
 * which only the test of local times replaces and then clears.
 */
#include "engine/frame/DeviceTime.h"
#include "engine/values/Guid.h"
#include "framework/persistence/IPersistentDataProvider.h"
#include "framework/persistence/JsonDataSerializer.h"
#include "framework/wallet/Payout.h"

#include <cstdint>
#include <limits>
#include <optional>
#include <random>
#include <string>
#include <string_view>
#include <vector>

#include <gtest/gtest.h>

namespace Orvex::PersistentData {
namespace {

using namespace Engine;
using Wallet::ValuableId;

// Both the numbers and the names end up in files: `Kind` is written as 1, while map keys and
// `ValuableId` use "Hard" and "Currency/Hard". Changing either one changes what existing files
// mean.
enum class Currency { Soft = 0, Hard = 1 };
BOOST_DESCRIBE_ENUM(Currency, Soft, Hard)

struct Card {
    std::string Id;
    int Level = 1;
    // Lets EXPECT_EQ compare whole cards, as the test of edited files does with `Nested`.
    bool operator==(const Card&) const = default;

    BOOST_DESCRIBE_CLASS(Card, (), (Id, Level), (), ())
};

/// One member of every kind.
struct EverythingPersistentData : IPersistentData {
    bool IsOn = true;
    std::int32_t Whole = 7;
    std::int64_t Long = 1;
    std::uint64_t Unsigned = 1;
    float Share = 0.5f;
    double Exact = 0.1;
    Decimal Price{499, 2};
    std::string Text = "text";
    std::optional<std::string> Absent;
    Currency Kind = Currency::Soft;
    DateTime Moment;
    TimeSpan Span;
    Guid Key;
    ValuableId Valuable;
    std::optional<int> Maybe;
    std::vector<int> List{1, 2};
    OrderedSet<std::string> Set;
    OrderedMap<std::string, Card> Cards;
    OrderedMap<Currency, int> ByCurrency;
    OrderedMap<int, float> ByNumber;
    OrderedMap<ValuableId, int> ByValuable;
    Card Nested;
    std::vector<Card> Nothing;
    std::vector<Wallet::Payout> Payouts;  // has a text form, too, but only for the log

    // A member takes part in saving through its entry here, so a new one needs an entry as well as
    // its text in `Golden`, which follows the same order.
    BOOST_DESCRIBE_CLASS(
        EverythingPersistentData, (),
        (IsOn, Whole, Long, Unsigned, Share, Exact, Price, Text, Absent, Kind, Moment, Span, Key, Valuable, Maybe, List,
         Set, Cards, ByCurrency, ByNumber, ByValuable, Nested, Nothing, Payouts),
        (), ())
};

// Prefers values at the edges of their types. Members that are not set keep their defaults, so the
// text also shows a null (`Absent`), an empty list (`Nothing`) and a nested card with an empty
// `Id`.
EverythingPersistentData FilledRecord() {
    EverythingPersistentData data;
    data.Whole = std::numeric_limits<std::int32_t>::min();
    data.Long = std::numeric_limits<std::int64_t>::max();
    data.Unsigned = std::numeric_limits<std::uint64_t>::max();
    // This is 2^24, above which a float can no longer hold every whole number. It is written with
    // all its digits and a closing ".0".
    data.Share = 16777216.0f;
    data.Exact = std::numeric_limits<double>::quiet_NaN();
    data.Text = "\"Grüße\" \\ 漢\n";
    data.Kind = Currency::Hard;
    // A tick is 100 ns, so 2,500,000 ticks are 0.25 s, and the text ends in "09.25Z" without
    // trailing zeros.
    data.Moment = DateTime(2024, 5, 6, 7, 8, 9, DateTimeKind::Utc) + TimeSpan(2'500'000);
    data.Span = TimeSpan(1, 2, 3, 4, 500);
    data.Key = *Guid::Parse("0f8fad5b-d9cb-469f-a165-70867728950e");
    data.Valuable = Currency::Hard;
    data.Maybe = 3;
    // "b" comes before "a" on purpose: the ordered containers keep the order of insertion, and
    // sorting them would no longer match `Golden`.
    data.Set = {"b", "a"};
    data.Cards["Water/Wave"] = {"wave", 4};
    data.Cards["Fire/Meteor"] = {"meteor", 2};
    data.ByCurrency[Currency::Hard] = 5;
    data.ByNumber[-3] = 0.1f;
    data.ByValuable[Currency::Soft] = 100;
    data.Payouts = {{Currency::Hard, 5, "{}"}};
    return data;
}

constexpr std::string_view Golden = R"({
  "IsOn": true,
  "Whole": -2147483648,
  "Long": 9223372036854775807,
  "Unsigned": 18446744073709551615,
  "Share": 16777216.0,
  "Exact": "NaN",
  "Price": 4.99,
  "Text": "\"Grüße\" \\ 漢\n",
  "Absent": null,
  "Kind": 1,
  "Moment": "2024-05-06T07:08:09.25Z",
  "Span": "1.02:03:04.5000000",
  "Key": "0f8fad5b-d9cb-469f-a165-70867728950e",
  "Valuable": "Currency/Hard",
  "Maybe": 3,
  "List": [
    1,
    2
  ],
  "Set": [
    "b",
    "a"
  ],
  "Cards": {
    "Water/Wave": {
      "Id": "wave",
      "Level": 4
    },
    "Fire/Meteor": {
      "Id": "meteor",
      "Level": 2
    }
  },
  "ByCurrency": {
    "Hard": 5
  },
  "ByNumber": {
    "-3": 0.1
  },
  "ByValuable": {
    "Currency/Soft": 100
  },
  "Nested": {
    "Id": "",
    "Level": 1
  },
  "Nothing": [],
  "Payouts": [
    {
      "ValuableId": "Currency/Hard",
      "Quantity": 5,
      "Payload": "{}"
    }
  ]
})";

const Serialization::JsonDataSerializer serializer(true);

// Fails the test when the bytes hold no record, but still returns a default `T`, so that the
// caller's own checks can run. Errors thrown by the serializer pass through.
template <class T = EverythingPersistentData>
T ReadBack(std::string_view bytes) {
    auto data = serializer.Deserialize<T>(bytes);
    EXPECT_TRUE(data.has_value());
    return std::move(data).value_or(T());
}

TEST(JsonRecord, EveryKindOfMemberKeepsItsFormat) {
    EXPECT_EQ(serializer.Serialize(FilledRecord()), Golden);

    // The removed text is 7 + 6 = 13 characters long and leaves an empty list. The defaults 1 and
    // 2 then stand alone; with the text left in, the list would become 1, 2, 1, 2.
    auto emptied = std::string(Golden);
    emptied.replace(
        emptied.find("    1,\n    2\n"), 13, "");  // reading adds to lists, which already hold their defaults
    EXPECT_EQ(serializer.Serialize(ReadBack(emptied)), Golden);
}

TEST(JsonRecord, LocalTimesKeepTheirMomentWhenThePlayerTravels) {
    DeviceTime::SetZone([](const DateTime&) { return TimeSpan::FromHours(2); });
    const DateTime local(2024, 5, 6, 12, 0, 0, DateTimeKind::Local);
    const auto bytes = serializer.Serialize(std::vector<DateTime>{local});
    EXPECT_EQ(bytes, "[\n  \"2024-05-06T12:00:00+02:00\"\n]");
    // 12:00 at +02:00 is 10:00 UTC, which is 05:00 at -05:00. The offset in the text is what makes
    // this conversion possible.
    DeviceTime::SetZone([](const DateTime&) { return TimeSpan::FromHours(-5); });
    const auto read = ReadBack<std::vector<DateTime>>(bytes);
    // The zone is static and would carry over into later tests. It is cleared before the checks,
    // since `at` throws if the list is empty.
    DeviceTime::SetZone({});
    EXPECT_EQ(read.at(0).GetKind(), DateTimeKind::Local);
    EXPECT_EQ(read.at(0), DateTime(2024, 5, 6, 5, 0, 0, DateTimeKind::Local));
}

TEST(JsonRecord, OlderAndEditedFilesAreRead) {
    // Names match in any case and a repeated name adds to its list, so 3, 4 and 5 follow the
    // defaults 1 and 2. Enum values may be names and enum keys may be numbers, the reverse of what
    // is written. Unknown members are skipped, and absent ones such as `Whole` keep their
    // defaults.
    const auto data = ReadBack(R"({
        "LIST": [3], "List": [4, 5], "unknown": {"a": [1]}, "Kind": "Hard", "share": 2,
        "ByCurrency": {"1": 9}, "Text": null, "Set": null, "Cards": null, "Nested": {"level": 3}, "Maybe": null,
        "Moment": "2024-05-06T07:08:09"})");
    EXPECT_EQ(data.List, (std::vector{1, 2, 3, 4, 5}));
    EXPECT_EQ(data.Kind, Currency::Hard);
    EXPECT_EQ(data.Share, 2.0f);
    EXPECT_EQ(data.ByCurrency.at(Currency::Hard), 9);
    EXPECT_EQ(data.Text, "");
    EXPECT_EQ(data.Nested, (Card{"", 3}));
    EXPECT_EQ(data.Moment.GetKind(), DateTimeKind::Unspecified);
    EXPECT_EQ(data.Whole, 7);
}

/// Its constructor fills containers that files may also contain.
struct GrownPersistentData : IPersistentData {
    std::vector<int> List{1, 2};
    OrderedSet<int> Set{1, 2};
    OrderedMap<std::string, std::vector<int>> Map;
    GrownPersistentData() { Map["a"] = {1}, Map["b"] = {2}; }

    BOOST_DESCRIBE_CLASS(GrownPersistentData, (), (List, Set, Map), (), ())
};

TEST(JsonRecord, FilesAddToTheConstructorsDefaults) {
    // The list grows to 2 + 3 = 5 entries. The set gets only the 3, because it already has the 2.
    // Key "b" is not in the file and stays.
    const auto added = ReadBack<GrownPersistentData>(R"({"List": [3, 4, 5], "Set": [2, 3], "Map": {"a": [7]}})");
    EXPECT_EQ(added.List.size(), 5u);
    EXPECT_EQ(added.Set.size(), 3u);
    EXPECT_EQ(added.Map.at("a"), std::vector{7})
        << "map entries are replaced: otherwise they would grow with every start";
    EXPECT_EQ(added.Map.at("b"), std::vector{2});

    // Unlike an absent member, an explicit null also removes the defaults.
    const auto emptied = ReadBack<GrownPersistentData>(R"({"List": null, "Set": null, "Map": null})");
    EXPECT_TRUE(emptied.List.empty() && emptied.Set.empty() && emptied.Map.empty());
}

TEST(JsonRecord, EmptyFilesHoldNoRecord) {
    // These give an empty optional, not an error. The last one starts with a UTF-8 byte order
    // mark; its escape ends before "null" only because "n" is not a hexadecimal digit.
    for (const auto* bytes : {"", " \r\n\t", "null", "\xEF\xBB\xBFnull "}) {
        EXPECT_FALSE(serializer.Deserialize<EverythingPersistentData>(bytes)) << bytes;
    }
}

TEST(JsonRecord, WrongValuesGiveErrorsThatNameThem) {
    // The second text must occur in the error message; an empty one matches any message.
    // 2147483648 is one more than an int32 can hold. "List[1]" counts positions in the file, not
    // in the list, which already starts with two defaults.
    const std::pair<std::string_view, std::string_view> cases[] = {
        {R"({"Whole": "7"})", "Whole"},
        {R"({"Whole": null})", "Whole"},
        {R"({"Whole": 1.5})", "Whole"},
        {R"({"Whole": 2147483648})", "Whole"},
        {R"({"IsOn": 1})", "IsOn"},
        {R"({"IsOn": null})", "IsOn"},
        {R"({"Moment": null})", "Moment"},
        {R"({"Moment": "yesterday"})", "Moment"},
        {R"({"Kind": "Gold"})", "Kind"},
        {R"({"List": [1, {}]})", "List[1]"},
        {R"({"List": {}})", "List"},
        {R"({"Cards": {"a": {"Level": true}}})", "Cards.a.Level"},
        {R"({"ByNumber": {"x": 1}})", "ByNumber"},
        {R"({"Text": "cut)", ""},
        {R"({} {})", ""},
        {"[]", ""},
        {"3", ""},
    };
    for (const auto& [bytes, path] : cases) {
        try {
            serializer.Deserialize<EverythingPersistentData>(bytes);
            ADD_FAILURE() << bytes;
        } catch (const std::runtime_error& error) {
            EXPECT_NE(std::string_view(error.what()).find(path), std::string_view::npos) << bytes << error.what();
        }
    }
}

TEST(JsonRecord, AnyBytesGiveARecordOrAnError) {
    // The fixed seed makes a failing run repeatable with the same standard library.
    std::mt19937 random(20240506);
    // `limit` must be at least 1, because 0 - 1 wraps around to the largest size.
    const auto randomBelow = [&](std::size_t limit) {
        return std::uniform_int_distribution<std::size_t>(0, limit - 1)(random);
    };
    const std::string_view pieces[] = {"{", "}", "[", "]", ",", ":", "null", "1e999", "\"", "\\u00", "-", "\"Cards\":"};
    int records = 0;
    for (int run = 0; run < 20'000; ++run) {
        std::string bytes(Golden);
        if (run % 10 == 0) {  // random bytes instead of a record
            bytes.resize(1 + randomBelow(100));
            for (auto& byte : bytes) byte = static_cast<char>(randomBelow(256));
        }
        // One to four changes leave many texts almost valid, which takes them deeper into the
        // reader than pure noise would get.
        for (auto changes = 1 + randomBelow(4); changes > 0; --changes) {
            const auto position = randomBelow(bytes.size());
            switch (randomBelow(4)) {
                case 0:
                    bytes[position] = static_cast<char>(randomBelow(256));
                    break;
                case 1:
                    bytes.erase(position, randomBelow(30));
                    break;
                case 2:
                    bytes.insert(position, pieces[randomBelow(std::size(pieces))]);
                    break;
                default:
                    bytes.insert(position, bytes.substr(randomBelow(bytes.size()), randomBelow(60)));
                    break;
            }
            // The next change picks a position in `bytes` and needs at least one byte for that.
            if (bytes.empty()) bytes = "{";
        }
        // Only runtime errors count as a proper refusal. Any other exception leaves the loop and
        // fails the test.
        try {
            if (serializer.Deserialize<EverythingPersistentData>(bytes)) ++records;
        } catch (const std::runtime_error&) {
        }
    }
    // Without this check the test would also pass if every changed text were refused.
    EXPECT_GT(records, 100);
}

}  // namespace
}  // namespace Orvex::PersistentData
