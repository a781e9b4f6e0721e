#include "engine/fields/JsonWriter.h"

#include "engine/values/Format.h"

#include <cmath>

namespace Engine {
namespace {

/// Returns the length in bytes of the first UTF-8 character, or 0 if it is invalid.
std::size_t CharacterLength(std::string_view text) {
    const auto byte = [&](std::size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : 0u; };
    const auto isContinuation = [&](std::size_t i) { return (byte(i) & 0xC0) == 0x80; };
    const unsigned first = byte(0);
    if (first < 0x80) return 1;
    if (first >= 0xC2 && first < 0xE0) return isContinuation(1) ? 2 : 0;
    if (first >= 0xE0 && first < 0xF0) {
        const bool isOverlong = first == 0xE0 && byte(1) < 0xA0;
        const bool isSurrogate = first == 0xED && byte(1) >= 0xA0;
        return isContinuation(1) && isContinuation(2) && !isOverlong && !isSurrogate ? 3 : 0;
    }
    if (first >= 0xF0 && first < 0xF5) {
        const bool isOverlong = first == 0xF0 && byte(1) < 0x90;
        const bool isTooLarge = first == 0xF4 && byte(1) >= 0x90;
        return isContinuation(1) && isContinuation(2) && isContinuation(3) && !isOverlong && !isTooLarge ? 4 : 0;
    }
    return 0;
}

void AppendEscaped(std::string& text, unsigned code) {
    switch (code) {
        case '"':
            text += "\\\"";
            return;
        case '\\':
            text += "\\\\";
            return;
        case '\b':
            text += "\\b";
            return;
        case '\t':
            text += "\\t";
            return;
        case '\n':
            text += "\\n";
            return;
        case '\f':
            text += "\\f";
            return;
        case '\r':
            text += "\\r";
            return;
        default:
            break;
    }
    constexpr char digits[] = "0123456789abcdef";
    text += "\\u00";
    text += digits[code >> 4];
    text += digits[code & 15];
}

/// Formats a number with at least one decimal, which shows readers that it may be a fraction.
template <class Number>
std::string FormatFraction(Number value) {
    const auto plain = FormatArgument(value).ToText({});
    return plain.find_first_of(".E") == std::string::npos ? plain + ".0" : plain;
}

}  // namespace

void JsonWriter::Key(std::string_view name) {
    WriteSeparator();
    WriteQuoted(name);
    text += indented ? ": " : ":";
    skipSeparator = true;
}

void JsonWriter::Value(float value) {
    if (!std::isfinite(value)) return Value(static_cast<double>(value));
    RawValue(FormatFraction(value));
}

void JsonWriter::Value(double value) {
    // JSON has no numbers for NaN and infinity, so they are written as strings.
    if (!std::isfinite(value)) return Value(std::string_view(FormatArgument(value).ToText({})));
    RawValue(FormatFraction(value));
}

void JsonWriter::Value(std::string_view value) {
    WriteSeparator();
    WriteQuoted(value);
}

void JsonWriter::RawValue(std::string_view value) {
    WriteSeparator();
    text += value;
}

void JsonWriter::Begin(char bracket) {
    WriteSeparator();
    text += bracket;
    if (indented) separator += "  ";
    isFirst = true;
}

void JsonWriter::End(char bracket) {
    if (indented) separator.resize(separator.size() - 2);
    if (!std::exchange(isFirst, false)) text.append(separator, 1);
    text += bracket;
}

/// Writes the separator before the next piece, if it needs one.
void JsonWriter::WriteSeparator() {
    if (std::exchange(skipSeparator, false)) return;
    text.append(separator, std::exchange(isFirst, false) ? 1 : 0);
}

void JsonWriter::WriteQuoted(std::string_view value) {
    text += '"';
    std::size_t copied = 0;
    const auto copyUpTo = [&](std::size_t end) { text += value.substr(copied, end - copied); };
    for (std::size_t i = 0; i < value.size();) {
        const auto byte = static_cast<unsigned char>(value[i]);
        if (byte >= 0x20 && byte < 0x7F && byte != '"' && byte != '\\') {
            ++i;
            continue;
        }
        const auto length = CharacterLength(value.substr(i));
        const unsigned code = length == 2 && byte == 0xC2 ? static_cast<unsigned char>(value[i + 1]) : byte;
        const bool isVerbatim = length > 2 || (length == 2 && (byte != 0xC2 || code >= 0xA0));
        if (!isVerbatim) {
            copyUpTo(i);
            if (length == 0) {
                text += "\uFFFD";
            } else {
                AppendEscaped(text, code);
            }
            copied = i + (length ? length : 1);
        }
        i += length ? length : 1;
    }
    copyUpTo(value.size());
    text += '"';
}

}  // namespace Engine
