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
struct Decimals {
    bool negative = false;
    std::string digits;
    int point = 0;

    bool IsZero() const { return digits.find_first_not_of('0') == std::string::npos; }

    int At(int place) const {  // place 0 is right before the point, -1 right after it
        const int index = point - 1 - place;
        return index >= 0 && index < static_cast<int>(digits.size()) ? digits[index] - '0' : 0;
    }

    void RoundTo(int places) {
        const int keep = point + places;
        if (keep >= static_cast<int>(digits.size())) return;
        const bool up = keep >= 0 && digits[keep] >= '5';
        digits.resize(std::max(keep, 0));
        if (!up) return;
        int i = keep - 1;
        while (i >= 0 && digits[i] == '9') digits[i--] = '0';
        if (i >= 0) {
            ++digits[i];
        } else {
            digits.insert(digits.begin(), '1');
            ++point;
        }
    }

    void Trim() {
        const auto leading = std::min(digits.find_first_not_of('0'), digits.size());
        digits.erase(0, leading);
        point -= static_cast<int>(leading);
        if (digits.empty()) point = 0;
    }
};

Decimals Split(std::int64_t value) {
    const auto size = value < 0 ? 0 - static_cast<std::uint64_t>(value) : static_cast<std::uint64_t>(value);
    auto digits = std::to_string(size);
    return {.negative = value < 0, .digits = digits, .point = static_cast<int>(digits.size())};
}

Decimals Split(std::uint64_t value) {
    auto digits = std::to_string(value);
    return {.digits = digits, .point = static_cast<int>(digits.size())};
}

Decimals SplitReal(double value, int significant) {
    char text[48];
    const auto end =
        std::to_chars(text, std::end(text), std::fabs(value), std::chars_format::scientific, significant - 1);
    Decimals result{.negative = std::signbit(value)};
    const std::string_view all(text, end.ptr);
    const auto exponent = all.find('e');
    for (char c : all.substr(0, exponent)) {
        if (c >= '0' && c <= '9') result.digits += c;
    }
    const char* sign = text + exponent + 1;
    std::from_chars(*sign == '+' ? sign + 1 : sign, end.ptr, result.point);
    ++result.point;
    return result;
}

// The number of significant digits to format. With more, 0.1 could show as 0.100000001.
Decimals Split(float value) { return SplitReal(value, 7); }
Decimals Split(double value) { return SplitReal(value, 15); }

/// A parsed section of a pattern such as "+#;-#;0", which has up to three: positive, negative, zero.
struct Section {
    struct Piece {
        char digit = 0;  // '0' or '#'; 0 for literal text
        std::string words;
    };
    boost::container::small_vector<Piece, 4> whole, fraction;
    int scale = 0;  // power of ten: 2 for a percent sign, -3 for each comma right before the point
    bool grouped = false;
};

Section ParseSection(std::string_view pattern) {
    Section section;
    auto* side = &section.whole;
    int commas = 0;
    const auto say = [&](char c) {
        if (side->empty() || side->back().digit) side->push_back({});
        side->back().words += c;
    };
    const auto seenDigit = [&] {
        return std::ranges::any_of(section.whole, [](const auto& piece) { return piece.digit != 0; });
    };
    for (std::size_t i = 0; i < pattern.size(); ++i) {
        const char c = pattern[i];
        if (c == '0' || c == '#') {
            if (commas > 0) section.grouped = true;
            commas = 0;
            side->push_back({.digit = c, .words = {}});
        } else if (c == '.' && side == &section.whole) {
            section.scale -= 3 * commas;
            commas = 0;
            side = &section.fraction;
        } else if (c == ',' && side == &section.whole && seenDigit()) {
            ++commas;
        } else if (c == '%') {
            section.scale += 2;
            say(c);
        } else if (c == '\\' && i + 1 < pattern.size()) {
            say(pattern[++i]);
        } else if (c == '\'' || c == '"') {
            for (++i; i < pattern.size() && pattern[i] != c; ++i) say(pattern[i]);
        } else if (c != ',') {
            say(c);
        }
    }
    section.scale -= 3 * commas;
    return section;
}

void WriteWhole(std::string& out, const Section& section, const Decimals& number) {
    const auto isDigit = [](const Section::Piece& piece) { return piece.digit != 0; };
    const int places = static_cast<int>(std::ranges::count_if(section.whole, isDigit));
    const int digits = std::max(number.point, 0);
    int place = places;
    bool forced = false;
    const auto write = [&](int at) {
        out += static_cast<char>('0' + number.At(at));
        if (section.grouped && at > 0 && at % 3 == 0) out += ',';
    };
    for (const auto& piece : section.whole) {
        if (!isDigit(piece)) {
            out += piece.words;
            continue;
        }
        if (place == places) {
            for (int extra = digits - 1; extra >= places; --extra) write(extra);
        }
        --place;
        forced = forced || piece.digit == '0';
        if (forced || place < digits) write(place);
    }
}

void WriteFraction(std::string& out, const Section& section, const Decimals& number) {
    int last = 0;  // the number of places to write
    int place = 0;
    for (const auto& piece : section.fraction) {
        if (!piece.digit) continue;
        ++place;
        if (piece.digit == '0' || number.At(-place) != 0) last = place;
    }
    if (last > 0) out += '.';
    place = 0;
    for (const auto& piece : section.fraction) {
        if (!piece.digit) {
            out += piece.words;
        } else if (++place <= last) {
            out += static_cast<char>('0' + number.At(-place));
        }
    }
}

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

Decimals Prepare(Decimals number, const Section& section) {
    number.point += section.scale;
    number.RoundTo(
        static_cast<int>(std::ranges::count_if(section.fraction, [](const auto& piece) { return piece.digit != 0; })));
    number.Trim();
    return number;
}

std::string Custom(const Decimals& value, std::string_view pattern) {
    const auto sections = SplitSections(pattern);
    const bool hasOwnNegative = sections.size() > 1 && !sections[1].empty();
    auto section = ParseSection(value.negative && hasOwnNegative ? sections[1] : sections[0]);
    auto number = Prepare(value, section);
    if (number.IsZero()) {  // including a number that rounds to zero
        section = ParseSection(sections.size() > 2 && !sections[2].empty() ? sections[2] : sections[0]);
        number = Prepare(value, section);
    }
    std::string out;
    if (value.negative && !hasOwnNegative && !number.IsZero()) out += '-';
    WriteWhole(out, section, number);
    WriteFraction(out, section, number);
    return out;
}

std::string Repeat(std::string_view start, int zeros) { return std::string(start) + std::string(zeros, '0'); }

/// Returns the pattern for a standard format, a letter and a number of places, such as "F1", "N0", "D2" or "P0".
std::optional<std::string> StandardPattern(std::string_view format) {
    const bool letter = std::string_view("FfNnDdPp").find(format[0]) != std::string_view::npos;
    if (!letter || format.size() > 3) return {};
    int places = -1;
    if (format.size() > 1) {
        const auto written = ParseNumber<int>(format.substr(1));
        if (!written) return {};
        places = *written;
    }
    switch (format[0] | 0x20) {
        case 'd':
            return std::string(std::max(places, 1), '0');
        case 'f':
            return places == 0 ? "0" : Repeat("0.", places < 0 ? 2 : places);
        case 'n':
            return places == 0 ? "#,0" : Repeat("#,0.", places < 0 ? 2 : places);
        default:
            return (places == 0 ? "#,0" : Repeat("#,0.", places < 0 ? 2 : places)) + " %";
    }
}

template <class T>
std::string PlainReal(T value) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value > 0 ? "Infinity" : "-Infinity";
    char text[64];
    const T size = std::fabs(value);
    const bool plain = size == 0 || (size >= T(1e-5) && size < T(1e15));
    const auto end =
        std::to_chars(text, text + sizeof text, value, plain ? std::chars_format::fixed : std::chars_format::scientific)
            .ptr;
    std::string result(text, end);
    std::ranges::replace(result, 'e', 'E');
    return result;
}

template <class T>
std::string NumberText(T value, std::string_view format) {
    if (format.empty() || format == "G" || format == "R") {
        if constexpr (std::floating_point<T>) {
            return PlainReal(value);
        } else {
            return std::to_string(value);
        }
    }
    if constexpr (std::floating_point<T>) {
        if (!std::isfinite(value)) return PlainReal(value);
    } else if (format == "X" || format == "x") {
        char text[20];
        std::snprintf(text, sizeof text, format == "X" ? "%llX" : "%llx", static_cast<unsigned long long>(value));
        return text;
    }
    const auto standard = StandardPattern(format);
    return Custom(Split(value), standard ? std::string_view(*standard) : format);
}

}  // namespace

std::string FormatDecimals(std::int64_t units, int decimals, std::string_view format) {
    auto number = Split(units);
    number.point -= decimals;
    const auto standard = StandardPattern(format);
    return Custom(number, standard ? std::string_view(*standard) : format);
}

std::string FormatArgument::ToText(std::string_view format) const {
    return std::visit(
        [&]<class T>(const T& value) -> std::string {
            if constexpr (std::same_as<T, std::string_view>) {
                return std::string(value);
            } else if constexpr (std::same_as<T, Own>) {
                return value.toText(value.value, format);
            } else {
                return NumberText(value, format);
            }
        },
        content);
}

std::string FormatList(std::string_view pattern, const FormatArgument* arguments, std::size_t count) {
    const auto fail = [&](const char* why) -> void {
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
        const bool doubled = i + 1 < pattern.size() && pattern[i + 1] == c;
        if (doubled) {
            out += c;
            ++i;
        } else if (c == '}') {
            fail("a closing brace without an opening one");
        } else {
            const auto end = pattern.find('}', i);
            if (end == std::string_view::npos) fail("an opening brace without a closing one");
            const auto place = pattern.substr(i + 1, end - i - 1);
            const auto colon = std::min(place.find(':'), place.size());
            const auto index = ParseNumber<std::size_t>(place.substr(0, colon));
            if (!index) fail("a place without a number");
            if (*index >= count) fail("a place without a value");
            out += arguments[*index].ToText(colon < place.size() ? place.substr(colon + 1) : std::string_view());
            i = end;
        }
    }
    return out;
}

}  // namespace Engine
