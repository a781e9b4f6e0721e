/*
 * Turns values into text by patterns, without consulting the locale. `FormatArguments` copies the
 * literal text and hands each placeholder's format to its argument, which is text, a type with its
 * own formats, or a number. A number without a format is written plainly; otherwise it becomes a
 * string of decimal digits, and short standard formats are first translated into custom patterns.
 * The custom path picks a section by sign, scales and rounds the digits for it, and writes the
 * whole part and then the fraction.
 */
#include "engine/values/Format.h"

#include "engine/values/Numbers.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdio>
#include <optional>

#include <boost/container/small_vector.hpp>

namespace Engine {
namespace {

/// A number as its decimal digits: 12.5 is "125" with the point after two of them.
struct DigitString {
    bool negative = false;
    std::string digits;
    // May be negative or lie beyond the digits: 0.05 can be "5" with the point at -1.
    int point = 0;

    // An empty string counts as zero too, which is what `Trim` leaves of one.
    bool IsZero() const { return digits.find_first_not_of('0') == std::string::npos; }

    int DigitAt(int place) const {  // place 0 is right before the point, -1 right after it
        // For 12.5, place 0 is index 1, the 2, and place -1 is index 2, the 5. Places outside the
        // string read as 0, so callers can ask for more digits than there are.
        const int index = point - 1 - place;
        return index >= 0 && index < static_cast<int>(digits.size()) ? digits[index] - '0' : 0;
    }

    // Rounds halves away from zero, on the digits alone. With one place, 9.96 is "996" with the
    // point at 1: "99" is kept, the 6 rounds up, both nines turn to 0, and a new leading 1 gives
    // "100" with the point at 2, so 10.0.
    void RoundTo(int places) {
        const int keptDigits = point + places;
        if (keptDigits >= static_cast<int>(digits.size())) return;
        // With a negative count, the first digit lies beyond the place that decides, so the number
        // becomes zero without rounding up.
        const bool roundsUp = keptDigits >= 0 && digits[keptDigits] >= '5';
        digits.resize(std::max(keptDigits, 0));
        if (!roundsUp) return;
        int i = keptDigits - 1;
        while (i >= 0 && digits[i] == '9') digits[i--] = '0';
        if (i >= 0) {
            ++digits[i];
        } else {
            digits.insert(digits.begin(), '1');
            ++point;
        }
    }

    // Removes leading zeros so that `point` tells how many whole digits really need writing. Zero
    // ends up with no digits and the point at 0, which lets "#" write nothing for it.
    void Trim() {
        const auto leading = std::min(digits.find_first_not_of('0'), digits.size());
        digits.erase(0, leading);
        point -= static_cast<int>(leading);
        if (digits.empty()) point = 0;
    }
};

DigitString ToDigits(std::int64_t value) {
    const auto magnitude = value < 0 ? 0 - static_cast<std::uint64_t>(value) : static_cast<std::uint64_t>(value);
    auto digits = std::to_string(magnitude);
    return {.negative = value < 0, .digits = digits, .point = static_cast<int>(digits.size())};
}

DigitString ToDigits(std::uint64_t value) {
    auto digits = std::to_string(value);
    return {.digits = digits, .point = static_cast<int>(digits.size())};
}

DigitString RealToDigits(double value, int significant) {
    char text[48];
    // Scientific notation has one digit before its point, so the exponent plus one is the position
    // of ours: 12.5 is written as 1.25...e+01, which puts the point after two digits.
    const auto end =
        std::to_chars(text, std::end(text), std::fabs(value), std::chars_format::scientific, significant - 1);
    DigitString result{.negative = std::signbit(value)};
    const std::string_view all(text, end.ptr);
    const auto exponent = all.find('e');
    for (char c : all.substr(0, exponent)) {
        if (c >= '0' && c <= '9') result.digits += c;
    }
    const char* sign = text + exponent + 1;
    // `from_chars` does not accept a plus sign, so it has to be skipped.
    std::from_chars(*sign == '+' ? sign + 1 : sign, end.ptr, result.point);
    ++result.point;
    return result;
}

// The number of significant digits to format. With more, 0.1 could show as 0.100000001.
DigitString ToDigits(float value) { return RealToDigits(value, 7); }
DigitString ToDigits(double value) { return RealToDigits(value, 15); }

/// A parsed section of a pattern such as "+#;-#;0", which has up to three: positive, negative, zero.
struct Section {
    struct Piece {
        char digit = 0;  // '0' or '#'; 0 for literal text
        std::string literal;
    };
    boost::container::small_vector<Piece, 4> whole, fraction;
    int scale = 0;  // power of ten: 2 for a percent sign, -3 for each comma right before the point
    // Set by a comma with a digit placeholder on both sides, as in "#,0".
    bool grouped = false;
};

// Splits one section into digit placeholders and literal text. A comma's meaning depends on what
// follows, so commas are counted first: a later digit makes them grouping, while the point or the
// end of the section makes them scaling. "#,0" groups, and "0,," divides by a million.
Section ParseSection(std::string_view pattern) {
    Section section;
    auto* pieces = &section.whole;
    int commas = 0;
    const auto addLiteral = [&](char c) {
        // Neighbouring literal characters share a piece; a new one starts after a digit
        // placeholder.
        if (pieces->empty() || pieces->back().digit) pieces->push_back({});
        pieces->back().literal += c;
    };
    const auto hasDigit = [&] {
        return std::ranges::any_of(section.whole, [](const auto& piece) { return piece.digit != 0; });
    };
    for (std::size_t i = 0; i < pattern.size(); ++i) {
        const char c = pattern[i];
        if (c == '0' || c == '#') {
            if (commas > 0) section.grouped = true;
            commas = 0;
            pieces->push_back({.digit = c, .literal = {}});
        } else if (c == '.' && pieces == &section.whole) {
            section.scale -= 3 * commas;
            commas = 0;
            // Later pieces belong to the fraction. A second point no longer matches this branch
            // and becomes literal text.
            pieces = &section.fraction;
        } else if (c == ',' && pieces == &section.whole && hasDigit()) {
            ++commas;
        } else if (c == '%') {
            // The sign both multiplies by 100 and stays visible as text.
            section.scale += 2;
            addLiteral(c);
        } else if (c == '\\' && i + 1 < pattern.size()) {
            addLiteral(pattern[++i]);
        } else if (c == '\'' || c == '"') {
            // Quoted text is copied without interpretation; a missing end quote extends it to the
            // end of the section.
            for (++i; i < pattern.size() && pattern[i] != c; ++i) addLiteral(pattern[i]);
        } else if (c != ',') {
            addLiteral(c);
        }
    }
    // Commas still pending here had neither a digit nor the point after them, so they scale.
    section.scale -= 3 * commas;
    return section;
}

// Fills the placeholders from the left, counting places down to 0 before the point. From the first
// "0" on, a digit is written even where the number has none, so 5 with "00" gives "05".
void WriteWhole(std::string& out, const Section& section, const DigitString& number) {
    const auto isDigit = [](const Section::Piece& piece) { return piece.digit != 0; };
    const int places = static_cast<int>(std::ranges::count_if(section.whole, isDigit));
    const int digits = std::max(number.point, 0);
    int place = places;
    bool forced = false;
    const auto write = [&](int at) {
        out += static_cast<char>('0' + number.DigitAt(at));
        // The comma follows places 3, 6 and so on; place 0 is left out so that none trails the
        // number.
        if (section.grouped && at > 0 && at % 3 == 0) out += ',';
    };
    for (const auto& piece : section.whole) {
        if (!isDigit(piece)) {
            out += piece.literal;
            continue;
        }
        // The first placeholder also takes the digits that exceed the pattern. For 1234567 with
        // "#,0", places 6 to 2 are written here as "1,234,5", and the two placeholders add "67".
        if (place == places) {
            for (int extra = digits - 1; extra >= places; --extra) write(extra);
        }
        --place;
        forced = forced || piece.digit == '0';
        if (forced || place < digits) write(place);
    }
}

void WriteFraction(std::string& out, const Section& section, const DigitString& number) {
    int last = 0;  // the number of places to write
    int place = 0;
    for (const auto& piece : section.fraction) {
        if (!piece.digit) continue;
        ++place;
        // A "0" demands its place, while a "#" does so only for a digit other than zero. With
        // "0.0##", 1.5 needs one place, but 1.205 needs three, including the zero in the middle.
        if (piece.digit == '0' || number.DigitAt(-place) != 0) last = place;
    }
    // Without places to write, the point goes too: 3 with "0.##" is "3".
    if (last > 0) out += '.';
    place = 0;
    for (const auto& piece : section.fraction) {
        if (!piece.digit) {
            out += piece.literal;
        } else if (++place <= last) {
            out += static_cast<char>('0' + number.DigitAt(-place));
        }
    }
}

// Splits at semicolons outside quotes and escapes. Quotes and backslashes stay in the sections
// because `ParseSection` interprets them again. The result has at least one section and points
// into the pattern, which must outlive it.
auto SplitSections(std::string_view pattern) {
    boost::container::small_vector<std::string_view, 3> sections;
    std::size_t begin = 0;
    char quote = 0;
    for (std::size_t i = 0; i < pattern.size(); ++i) {
        const char c = pattern[i];
        if (quote) {
            if (c == quote) quote = 0;
        } else if (c == '\'' || c == '"') {
            quote = c;
        } else if (c == '\\') {
            ++i;
        } else if (c == ';') {
            sections.push_back(pattern.substr(begin, i - begin));
            begin = i + 1;
        }
    }
    sections.push_back(pattern.substr(begin));
    return sections;
}

DigitString ScaleAndRound(DigitString number, const Section& section) {
    // Scaling has to come before rounding: 0.125 with "0%" becomes 12.5 and then 13. Rounding
    // first would lose the digits that the percent sign brings forward.
    number.point += section.scale;
    number.RoundTo(
        static_cast<int>(std::ranges::count_if(section.fraction, [](const auto& piece) { return piece.digit != 0; })));
    number.Trim();
    return number;
}

std::string FormatCustom(const DigitString& value, std::string_view pattern) {
    const auto sections = SplitSections(pattern);
    // A negative section writes its own sign, so the automatic minus is left out for it. An empty
    // one counts as missing.
    const bool hasOwnNegative = sections.size() > 1 && !sections[1].empty();
    auto section = ParseSection(value.negative && hasOwnNegative ? sections[1] : sections[0]);
    auto number = ScaleAndRound(value, section);
    if (number.IsZero()) {  // including a number that rounds to zero
        section = ParseSection(sections.size() > 2 && !sections[2].empty() ? sections[2] : sections[0]);
        // Starts again from the unrounded value, since the zero section may have another scale or
        // more places.
        number = ScaleAndRound(value, section);
    }
    std::string out;
    // Tests the rounded number, so -0.4 with "0" gives "0" and not "-0".
    if (value.negative && !hasOwnNegative && !number.IsZero()) out += '-';
    WriteWhole(out, section, number);
    WriteFraction(out, section, number);
    return out;
}

std::string WithZeros(std::string_view prefix, int zeros) { return std::string(prefix) + std::string(zeros, '0'); }

/// Returns the pattern for a standard format, a letter and a number of places, such as "F1", "N0", "D2" or "P0".
std::optional<std::string> StandardPattern(std::string_view format) {
    // Reads the first character, so the format must not be empty.
    const bool isStandard = std::string_view("FfNnDdPp").find(format[0]) != std::string_view::npos;
    if (!isStandard || format.size() > 3) return {};
    // Stays -1 if no count is given, which means two places, or at least one digit for "D".
    int places = -1;
    if (format.size() > 1) {
        const auto parsed = ParseNumber<int>(format.substr(1));
        // Not a standard format after all: "dd", for instance, is left to be read as a custom
        // pattern.
        if (!parsed) return {};
        places = *parsed;
    }
    switch (format[0] | 0x20) {
        case 'd':
            return std::string(std::max(places, 1), '0');
        case 'f':
            return places == 0 ? "0" : WithZeros("0.", places < 0 ? 2 : places);
        case 'n':
            return places == 0 ? "#,0" : WithZeros("#,0.", places < 0 ? 2 : places);
        default:
            // The percent sign in the pattern does the multiplying: 0.125 with "P1" uses "#,0.0 %"
            // and gives "12.5 %".
            return (places == 0 ? "#,0" : WithZeros("#,0.", places < 0 ? 2 : places)) + " %";
    }
}

template <class T>
std::string FormatFloat(T value) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value > 0 ? "Infinity" : "-Infinity";
    char text[64];
    const T magnitude = std::fabs(value);
    // Plain notation is kept to this range so that very large or small values neither grow long
    // rows of zeros nor outgrow the buffer. Without a precision, `to_chars` writes the shortest
    // text that reads back as the same value.
    const bool isFixed = magnitude == 0 || (magnitude >= T(1e-5) && magnitude < T(1e15));
    const auto end =
        std::to_chars(
            text, text + sizeof text, value, isFixed ? std::chars_format::fixed : std::chars_format::scientific)
            .ptr;
    std::string result(text, end);
    std::ranges::replace(result, 'e', 'E');
    return result;
}

template <class T>
std::string FormatNumber(T value, std::string_view format) {
    if (format.empty() || format == "G" || format == "R") {
        if constexpr (std::floating_point<T>) {
            return FormatFloat(value);
        } else {
            return std::to_string(value);
        }
    }
    if constexpr (std::floating_point<T>) {
        // Infinity and NaN have no digits for a pattern to work on.
        if (!std::isfinite(value)) return FormatFloat(value);
    } else if (format == "X" || format == "x") {
        char text[20];
        // Signed integers were widened to 64 bits, so -1 appears as sixteen F digits.
        std::snprintf(text, sizeof text, format == "X" ? "%llX" : "%llx", static_cast<unsigned long long>(value));
        return text;
    }
    const auto standard = StandardPattern(format);
    // The view points into `standard`, which therefore has to stay alive during the call.
    return FormatCustom(ToDigits(value), standard ? std::string_view(*standard) : format);
}

}  // namespace

std::string FormatDecimals(std::int64_t units, int decimals, std::string_view format) {
    auto number = ToDigits(units);
    // Shifting the point divides exactly: 499 with two decimals is "499" with the point after one
    // digit, 4.99.
    number.point -= decimals;
    const auto standard = StandardPattern(format);
    return FormatCustom(number, standard ? std::string_view(*standard) : format);
}

std::string FormatArgument::ToText(std::string_view format) const {
    return std::visit(
        [&]<class T>(const T& value) -> std::string {
            if constexpr (std::same_as<T, std::string_view>) {
                // Text ignores its format.
                return std::string(value);
            } else if constexpr (std::same_as<T, CustomValue>) {
                return value.toText(value.value, format);
            } else {
                return FormatNumber(value, format);
            }
        },
        content);
}

std::string FormatArguments(std::string_view pattern, const FormatArgument* arguments, std::size_t count) {
    const auto fail = [&](const char* why) -> void {
        // Throws on each call, so the code after a failed check can rely on the condition.
        throw FormatError("Pattern \"" + std::string(pattern) + "\": " + why);
    };
    std::string out;
    out.reserve(pattern.size() + 16 * count);
    for (std::size_t i = 0; i < pattern.size(); ++i) {
        const auto begin = i;
        while (i < pattern.size() && pattern[i] != '{' && pattern[i] != '}') ++i;
        out += pattern.substr(begin, i - begin);
        if (i == pattern.size()) break;
        const char c = pattern[i];
        // Tested before anything else, so "{{" and "}}" give one brace and do not open or close a
        // placeholder.
        const bool doubled = i + 1 < pattern.size() && pattern[i + 1] == c;
        if (doubled) {
            out += c;
            ++i;
        } else if (c == '}') {
            fail("a closing brace without an opening one");
        } else {
            // The first closing brace ends the placeholder, so a format cannot contain one.
            const auto end = pattern.find('}', i);
            if (end == std::string_view::npos) fail("an opening brace without a closing one");
            const auto placeholder = pattern.substr(i + 1, end - i - 1);
            // Splits at the first colon; later ones belong to the format, so "{0:HH:mm}" passes on
            // "HH:mm". Without a colon the format is empty.
            const auto colon = std::min(placeholder.find(':'), placeholder.size());
            const auto index = ParseNumber<std::size_t>(placeholder.substr(0, colon));
            if (!index) fail("a place without a number");
            if (*index >= count) fail("a place without a value");
            out += arguments[*index].ToText(
                colon < placeholder.size() ? placeholder.substr(colon + 1) : std::string_view());
            i = end;
        }
    }
    return out;
}

}  // namespace Engine
