#include "engine/values/DateTime.h"
#include "engine/values/Format.h"
#include "engine/values/Numbers.h"

namespace Engine {
namespace {

TEST(Format, WritesNumbersInEveryPatternOfTheGame) {
    struct Case {
        FormatArgument value;
        const char* format;
        const char* expected;
    };
    const Case cases[] = {
        {5, "", "5"},
        {-5, "", "-5"},
        {1.5f, "", "1.5"},
        {0.1, "", "0.1"},
        {1e20, "", "1E+20"},
        {5, "00", "05"},
        {123, "00", "123"},
        {-7, "00", "-07"},
        {1234567.891, "#,0.00", "1,234,567.89"},
        {0.5, "#,0.00", "0.50"},
        {999.995, "#,0.00", "1,000.00"},
        {12, "+#;-#;0", "+12"},
        {-12, "+#;-#;0", "-12"},
        {0, "+#;-#;0", "0"},
        {0.3, "+#;-#;0", "0"},
        {2.5, "0.#", "2.5"},
        {2.0, "0.#", "2"},
        {0.05f, "0.#", "0.1"},
        {-0.04, "0.#", "0"},
        {0.256, "0.0%", "25.6%"},
        {0.5, "P0", "50 %"},
        {1500, "0,.0K", "1.5K"},
        {0, "#", ""},
        {3.14159, "F2", "3.14"},
        {1234.5, "N1", "1,234.5"},
        {7, "D3", "007"},
        {255, "X", "FF"},
        {1234, "00\\:00", "12:34"},
        {3, "0' pts'", "3 pts"},
        {0.1f, "0.000000000", "0.100000000"},
        {std::int64_t{-9223372036854775807 - 1}, "#,0", "-9,223,372,036,854,775,808"},
    };
    for (const auto& [value, format, expected] : cases) EXPECT_EQ(value.ToText(format), expected) << format;
}

TEST(Format, FillsPlaceholdersAndRejectsBrokenPatterns) {
    EXPECT_EQ(Format("{0:00}:{1:00} {{{2}}} {0}", 5, 7, "x"), "05:07 {x} 5");
    for (const char* broken : {"{", "}", "{0", "{1}", "{a}", "{}"}) EXPECT_THROW(Format(broken, 1), FormatError);
}

TEST(Format, NamesEnumerators) { EXPECT_EQ(Format("{0}, {1}", DayOfWeek::Monday, DayOfWeek(9)), "Monday, 9"); }

TEST(Numbers, HalvesRoundToTheEvenNeighbour) {
    const std::pair<float, int> cases[] = {
        {0.5f, 0}, {1.5f, 2}, {2.5f, 2}, {-2.5f, -2}, {2.51f, 3}, {3e9f, 2147483647}, {-3e9f, -2147483647 - 1}};
    for (const auto& [value, expected] : cases) EXPECT_EQ(RoundHalfEven(value), expected) << value;
}

}  // namespace
}  // namespace Engine
