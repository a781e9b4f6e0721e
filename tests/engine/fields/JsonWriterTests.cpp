/*
 * Checks the exact text that JsonWriter produces. ToJson writes one value by itself, while the
 * last test makes the calls for nested objects and arrays, where each Key is followed by its
 * value.
 */
#include "engine/fields/JsonWriter.h"

#include <limits>
#include <string>
#include <string_view>

#include <gtest/gtest.h>

namespace Engine {
namespace {

template <class T>
std::string ToJson(const T& value) {
    JsonWriter writer(true);
    writer.Value(value);
    return writer.Text();
}

TEST(JsonWriter, NumbersAreShortAndReadBackUnchanged) {
    // A number gets the fewest digits that read back as the same value of its type: 0.1f is "0.1"
    // as a float but needs 17 digits once widened to double. Whole numbers keep ".0" until the
    // exponent form takes over. JSON has no NaN or infinity, so these become texts.
    const std::pair<std::string, std::string_view> cases[] = {
        {ToJson(0.1f), "0.1"},
        {ToJson(0.1), "0.1"},
        {ToJson(static_cast<double>(0.1f)), "0.10000000149011612"},
        {ToJson(3.0f), "3.0"},
        {ToJson(-0.0), "-0.0"},
        {ToJson(100000.0), "100000.0"},
        {ToJson(1e15), "1E+15"},
        {ToJson(0.00001), "0.00001"},
        {ToJson(1.5e-7f), "1.5E-07"},
        {ToJson(std::numeric_limits<float>::max()), "3.4028235E+38"},
        {ToJson(std::numeric_limits<double>::quiet_NaN()), "\"NaN\""},
        {ToJson(-std::numeric_limits<float>::infinity()), "\"-Infinity\""},
        {ToJson(std::numeric_limits<std::int64_t>::min()), "-9223372036854775808"},
        {ToJson(std::numeric_limits<std::uint64_t>::max()), "18446744073709551615"},
        {ToJson(true), "true"},
    };
    for (const auto& [json, expected] : cases) EXPECT_EQ(json, expected);
}

TEST(JsonWriter, TextIsEscapedAndInvalidBytesAreReplaced) {
    // U+0085 is a control character and gets escaped, U+00A0 isn't. Invalid UTF-8 gets one U+FFFD
    // per byte: two for a cut sequence, three for an encoded surrogate.
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"a\"b\\c", R"("a\"b\\c")"},
        {"\b\t\n\f\r\x01\x7f", R"("\b\t\n\f\r\u0001\u007f")"},
        {"\u0085 \u00a0", "\"\\u0085 \u00a0\""},
        {"Grüße, Мир 漢 🙂 /", "\"Grüße, Мир 漢 🙂 /\""},
        {"cut \xE6\xBC", "\"cut \uFFFD\uFFFD\""},
        {"\xC0\xAF|\xED\xA0\x80|\xF5", "\"\uFFFD\uFFFD|\uFFFD\uFFFD\uFFFD|\uFFFD\""},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(ToJson(text), expected);
}

TEST(JsonWriter, LaysOutMembersAndItems) {
    const auto write = [](bool indented) {
        JsonWriter writer(indented);
        writer.BeginObject();
        writer.Key("none");
        writer.Null();
        writer.Key("empty");
        writer.BeginArray();
        writer.EndArray();
        writer.Key("list");
        writer.BeginArray();
        writer.Value(1);
        writer.BeginObject();
        writer.EndObject();
        writer.EndArray();
        writer.EndObject();
        return std::move(writer).Text();
    };
    EXPECT_EQ(write(false), R"({"none":null,"empty":[],"list":[1,{}]})");
    // Empty arrays and objects stay on one line even when indented.
    EXPECT_EQ(write(true), "{\n  \"none\": null,\n  \"empty\": [],\n  \"list\": [\n    1,\n    {}\n  ]\n}");
}

}  // namespace
}  // namespace Engine
