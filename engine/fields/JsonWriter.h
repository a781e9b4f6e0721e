#pragma once

#include <charconv>
#include <concepts>
#include <iterator>
#include <string>
#include <string_view>
#include <utility>

namespace Engine {

/// Writes JSON piece by piece, in the order of the calls. Numbers are as short as possible while still reading back to
/// the same value.
class JsonWriter {
public:
    /// With `indented`, every member and item has its own line, with two spaces a level; otherwise all is on one line.
    /// `buffer` is a string whose memory is reused.
    explicit JsonWriter(bool indented, std::string buffer = {})
        : text(std::move(buffer)), indented(indented), separator(indented ? ",\n" : ",") {
        text.clear();
    }

    void BeginObject() { Begin('{'); }
    void EndObject() { End('}'); }
    void BeginArray() { Begin('['); }
    void EndArray() { End(']'); }
    /// Writes a member's name. Its value comes next.
    void Key(std::string_view name);

    void Null() { RawValue("null"); }
    void Value(std::integral auto value) {
        if constexpr (std::same_as<decltype(value), bool>) {
            RawValue(value ? "true" : "false");
        } else {
            char digits[24];
            RawValue({digits, std::to_chars(digits, std::end(digits), value).ptr});
        }
    }
    void Value(float value);
    void Value(double value);
    /// Replaces invalid UTF-8 with U+FFFD.
    void Value(std::string_view text);
    /// Writes a text without quotes or escapes, such as a number.
    void RawValue(std::string_view text);

    const std::string& Text() const& { return text; }
    std::string Text() && { return std::move(text); }

private:
    void Begin(char bracket);
    void End(char bracket);
    void WriteSeparator();
    void WriteQuoted(std::string_view value);

    std::string text;
    bool indented;
    std::string separator;      // a comma and, if indented, a line break and the next line's spaces
    bool skipSeparator = true;  // whether the next piece needs no separator
    bool isFirst = true;
};

}  // namespace Engine
