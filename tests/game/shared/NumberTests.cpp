/*
 * Checks the conversions between numbers, enum values and their texts, and the random helpers. The
 * formatting and parsing tests are tables of cases walked by one loop, which prints the input when
 * a case fails. The random tests check frequencies, bounds and edge cases rather than exact
 * sequences. They draw from generator state that outlives a single call, so the weighted test
 * seeds the shared generator first.
 */
#include "game/meta/Currency.h"
#include "game/shared/AttributeTexts.h"
#include "game/shared/EnumUtils.h"
#include "game/shared/FloatExtension.h"
#include "game/shared/RandUtils.h"

namespace {

using Configs::Abilities::AttrShowMode;
using Configs::Wallet::Currency;
using Orvex::Wallet::ValuableId;

TEST(GameUtils, FormatsAttributesByTheirMode) {
    using enum AttrShowMode;
    struct Case {
        float value;
        AttrShowMode mode;
        const char* text;
        // The text for the same number shown as a change. It has a plus sign when positive, except
        // in mode `None`.
        const char* difference;
    };
    // Halves round to the even neighbour, so 2.5 gives 2 and 3.5 gives 4. `MultipierPercents`
    // shows the distance from 1, so 1.25 reads 25%, but as a difference the whole number counts
    // and reads +125%.
    const Case cases[] = {
        {2.5f, RawInt, "2", "+2"},
        {3.5f, RawInt, "4", "+4"},
        {-1.6f, RawInt, "-2", "-2"},
        {0.4f, RawInt, "0", "0"},
        {1, Multipier, "x1", "+1"},
        {1.25f, Multipier, "x1.25", "+1.25"},
        {0.25f, Multipier, "x0.25", "+.25"},
        {0, Multipier, "x0", "0"},
        {0.125f, RawPercents, "12.5%", "+12.5%"},
        {0.15f, RawPercents, "15%", "+15%"},
        {-0.05f, RawPercents, "-5%", "-5%"},
        {0, RawPercents, "0%", "0%"},
        {0.003f, RawPercents, "0.3%", "+0.3%"},
        {1.25f, MultipierPercents, "25%", "+125%"},
        {0.9f, MultipierPercents, "-10%", "+90%"},
        {0.5f, None, "0.5", "0.5"},
    };
    for (const auto& [value, mode, text, difference] : cases) {
        EXPECT_EQ(GameUtils::FormatAttrValue(value, mode), text) << value;
        EXPECT_EQ(GameUtils::FormatAttrDiff(value, mode), difference) << value;
    }
    // The default is the value without effect: 1 for a multiplier, 0 for an added number.
    EXPECT_TRUE(GameUtils::IsDefault(1, Multipier));
    EXPECT_TRUE(GameUtils::IsDefault(0, RawInt));
    EXPECT_FALSE(GameUtils::IsDefault(1, RawPercents));
}

TEST(FloatExtension, ShortensLargeNumbers) {
    // Digits beyond the second decimal are cut, not rounded: 12345 gives 12.34K. After T the
    // suffixes are pairs of letters, one step per factor of 1000, so 1e15 is `aa` and 3e38, which
    // is 300 times 1e36, is `300ah`. Negative numbers stay unshortened.
    const std::pair<float, const char*> cases[] = {
        {999, "999"},   {-5000, "-5000"},   {0.5f, "0.5"},     {1000, "1K"},        {1050, "1.05K"},
        {1500, "1.5K"}, {1999.9f, "1.99K"}, {12345, "12.34K"}, {123456, "123.45K"}, {1234567, "1.23M"},
        {2e9f, "2B"},   {1.5e12f, "1.5T"},  {1e15f, "1aa"},    {2e15f, "2aa"},      {3e38f, "300ah"},
    };
    for (const auto& [value, text] : cases) EXPECT_EQ(FloatExtension::Convert(value), text) << value;
}

TEST(EnumUtils, ParsesValuesFromIds) {
    struct Case {
        const char* id;
        bool isFound;
        int value;
    };
    // The prefix must match exactly, while the name may differ in case and have spaces around it.
    // Numbers are taken even if no enum value has them, unless they overflow an int. After a
    // failed parse the value is 0.
    const Case cases[] = {
        {"Currency/Hard", true, 1},
        {"Currency/hard", true, 1},
        {"Currency/ Hard ", true, 1},
        {"Currency/7", true, 7},
        {"Currency/-1", true, -1},
        {"currency/Hard", false, 0},
        {"Currency", false, 0},
        {"Currency/", false, 0},
        {"CurrencyX/Hard", false, 0},
        {"Score/ArenaCups", false, 0},
        {"Currency/Hard, Portals_Entry_Token", true, 3},
        {"Currency/9999999999", false, 0},
    };
    for (const auto& [id, isFound, number] : cases) {
        auto value = Currency::Invalid;
        EXPECT_EQ(EnumUtils::TryParse(ValuableId(id), value), isFound) << id;
        EXPECT_EQ(static_cast<int>(value), number) << id;
    }
    auto value = Currency::Invalid;
    // With `false` the case of the name matters, so an id that the table above accepts is refused.
    EXPECT_FALSE(EnumUtils::TryParseEnumWithPrefix("Currency/hard", false, value));
    EXPECT_EQ(
        EnumUtils::GetValues<Currency>(),
        (std::vector{Currency::Soft, Currency::Hard, Currency::Portals_Entry_Token, Currency::Invalid}));
    EXPECT_EQ(ValuableId(Currency::Soft).Id(), "Currency/Soft");
    // A value without a name is written as its number, which the parser above reads back.
    EXPECT_EQ(ValuableId(static_cast<Currency>(7)).Id(), "Currency/7");
}

TEST(RandUtils, PicksByWeight) {
    const std::map<std::string, float> weights{{"a", 1}, {"b", 0}, {"c", 3}};
    const std::vector<std::string> items{"a", "b", "c"};
    std::map<std::string, int> picked;
    // A fixed seed makes the draws repeatable, so the tolerance below can't fail by chance.
    Engine::Random::Shared().Seed(1);
    for (int i = 0; i < 4000; ++i) {
        ++picked[RandUtils::GetRandomItem(weights)];
        ++picked[RandUtils::GetRandomItem(items, [&](const std::string& item) { return weights.at(item); })];
    }
    // Each of the 4000 rounds draws twice, and `a` has 1 of 4 parts of the weight: 8000 / 4 =
    // 2000.
    EXPECT_NEAR(picked["a"], 2000, 150);
    EXPECT_EQ(picked["b"], 0);
    // When no item has any weight the first one is returned, and an empty list gives a default
    // value.
    EXPECT_EQ(RandUtils::GetRandomItem(items, [](const std::string&) { return 0.0f; }), "a");
    EXPECT_EQ(RandUtils::GetRandomItem(std::vector<std::string>()), "");
    EXPECT_EQ(RandUtils::GetRandomItem(std::vector<std::string>(), [](auto&) { return 1.0f; }), "");

    // The rounding errors of so many weights must not lead beyond the last item.
    const std::vector<int> many(1000, 7);
    for (int i = 0; i < 1000; ++i) EXPECT_EQ(RandUtils::GetRandomItem(many, [](int) { return 0.1f; }), 7);
}

TEST(RandUtils, DrawsWithinItsBoundsAndShuffles) {
    std::set<int> inclusive, exclusive;
    // With 200 draws from at most three numbers, missing one of them is practically impossible.
    for (int i = 0; i < 200; ++i) {
        inclusive.insert(RandUtils::RangeInclusive(0, 2));
        exclusive.insert(RandUtils::RangeExclusiveMax(0, 2));
    }
    EXPECT_EQ(inclusive, (std::set{0, 1, 2}));
    EXPECT_EQ(exclusive, (std::set{0, 1}));
    std::vector items{1, 2, 3, 4, 5};
    RandUtils::Shuffle(items);
    // Checks that shuffling loses and doubles nothing; the order itself isn't tested.
    EXPECT_THAT(items, testing::UnorderedElementsAre(1, 2, 3, 4, 5));
}

}  // namespace
