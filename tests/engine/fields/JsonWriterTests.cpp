#include "engine/fields/JsonWriter.h"

#include <limits>
#include <string>
#include <string_view>

#include <gtest/gtest.h>

namespace Engine {
namespace {

template <class T>
std::string Written(const T& value) {
    JsonWriter writer(true);
    writer.Value(value);
    return writer.Text();
}

TEST(JsonWriter, NumbersAreShortAndReadBackUnchanged) {
    const std::pair<std::string, std::string_view> cases[] = {
        {Written(0.1f), "0.1"},
        {Written(0.1), "0.1"},
        {Written(static_cast<double>(0.1f)), "0.10000000149011612"},
        {Written(3.0f), "3.0"},
        {Written(-0.0), "-0.0"},
        {Written(100000.0), "100000.0"},
        {Written(1e15), "1E+15"},
        {Written(0.00001), "0.00001"},
        {Written(1.5e-7f), "1.5E-07"},
        {Written(std::numeric_limits<float>::max()), "3.4028235E+38"},
        {Written(std::numeric_limits<double>::quiet_NaN()), "\"NaN\""},
        {Written(-std::numeric_limits<float>::infinity()), "\"-Infinity\""},
        {Written(std::numeric_limits<std::int64_t>::min()), "-9223372036854775808"},
        {Written(std::numeric_limits<std::uint64_t>::max()), "18446744073709551615"},
        {Written(true), "true"},
    };
    for (const auto& [written, expected] : cases) EXPECT_EQ(written, expected);
}

TEST(JsonWriter, TextIsEscapedAndInvalidBytesAreReplaced) {
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"a\"b\\c", R"("a\"b\\c")"},
        {"\b\t\n\f\r\x01\x7f", R"("\b\t\n\f\r\u0001\u007f")"},
        {"\u0085 \u00a0", "\"\\u0085 \u00a0\""},
        {"Grüße, Мир 漢 🙂 /", "\"Grüße, Мир 漢 🙂 /\""},
        {"cut \xE6\xBC", "\"cut \uFFFD\uFFFD\""},
        {"\xC0\xAF|\xED\xA0\x80|\xF5", "\"\uFFFD\uFFFD|\uFFFD\uFFFD\uFFFD|\uFFFD\""},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(Written(text), expected);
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
    EXPECT_EQ(write(true), "{\n  \"none\": null,\n  \"empty\": [],\n  \"list\": [\n    1,\n    {}\n  ]\n}");
}

}  // namespace
}  // namespace Engine
