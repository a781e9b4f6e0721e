#include "framework/core/StringCaseConverter.h"

#include <algorithm>

#include <unicode/uchar.h>
#include <unicode/utf8.h>

namespace Orvex::Core::StringCaseConverter {
namespace {

using CodePoints = std::u32string;

CodePoints ToUtf32(std::string_view text) {
    CodePoints codePoints;
    const auto size = static_cast<std::int32_t>(text.size());
    for (std::int32_t i = 0; i < size;) {
        UChar32 codePoint;
        U8_NEXT_OR_FFFD(text.data(), i, size, codePoint);
        codePoints += static_cast<char32_t>(codePoint);
    }
    return codePoints;
}

std::string ToUtf8(const CodePoints& codePoints) {
    std::string text;
    for (const char32_t codePoint : codePoints) {
        char bytes[U8_MAX_LENGTH];
        std::int32_t size = 0;
        U8_APPEND_UNSAFE(bytes, size, codePoint);
        text.append(bytes, static_cast<std::size_t>(size));
    }
    return text;
}

bool IsUpper(char32_t c) { return u_charType(static_cast<UChar32>(c)) == U_UPPERCASE_LETTER; }
bool IsTitle(char32_t c) { return u_charType(static_cast<UChar32>(c)) == U_TITLECASE_LETTER; }
bool IsLower(char32_t c) { return u_charType(static_cast<UChar32>(c)) == U_LOWERCASE_LETTER; }
bool IsDigit(char32_t c) { return u_isdigit(static_cast<UChar32>(c)); }
bool IsLetter(char32_t c) { return u_isalpha(static_cast<UChar32>(c)); }
bool IsSpace(char32_t c) { return u_isUWhiteSpace(static_cast<UChar32>(c)); }
char32_t ToUpper(char32_t c) { return static_cast<char32_t>(u_toupper(static_cast<UChar32>(c))); }
char32_t ToLower(char32_t c) { return static_cast<char32_t>(u_tolower(static_cast<UChar32>(c))); }

/// Whether there is a character after position `i`, and it is of that kind.
bool IsNext(const CodePoints& text, std::size_t i, bool (*kind)(char32_t)) {
    return i + 1 < text.size() && kind(text[i + 1]);
}

}  // namespace

std::string ToSnakeCase(std::string_view source) {
    enum class Last { Nothing, Break, Upper, Lower, Digit };
    const CodePoints text = ToUtf32(source);
    CodePoints result;
    auto last = Last::Nothing;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char32_t c = text[i];
        if (c == '_') {
            result += c;
            last = Last::Nothing;
        } else if (IsUpper(c) || IsTitle(c)) {
            const bool endsAcronym = last != Last::Nothing && last != Last::Digit && IsNext(text, i, IsLower);
            if (last == Last::Break || last == Last::Lower || endsAcronym) result += '_';
            result += ToLower(c);
            last = Last::Upper;
        } else if (IsLower(c) || IsDigit(c)) {
            if (last == Last::Break) result += '_';
            result += c;
            last = IsDigit(c) ? Last::Digit : Last::Lower;
        } else if (last != Last::Nothing) {
            last = Last::Break;
        }
    }
    return ToUtf8(result);
}

std::string ToCamelCase(std::string_view source, bool removeWhitespace, bool preserveLeadingUnderscore) {
    CodePoints text = ToUtf32(source);
    if (IsAllUpper(source)) std::ranges::transform(text, text.begin(), ToLower);
    CodePoints result;
    bool isNewWord = false;
    for (const char32_t c : text) {
        if (c == '-' || c == '_' || (removeWhitespace && IsSpace(c))) {
            isNewWord = true;
        } else {
            result += isNewWord ? ToUpper(c) : c;
            isNewWord = false;
        }
    }
    if (!result.empty()) result[0] = ToLower(result[0]);
    if (preserveLeadingUnderscore && text.starts_with('_')) result.insert(result.begin(), '_');
    return ToUtf8(result);
}

std::string ToPascalCase(std::string_view source) {
    const CodePoints text = ToUtf32(source);
    CodePoints result;
    bool isNewWord = true;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char32_t c = text[i];
        if (IsLetter(c) || IsDigit(c)) {
            const bool endsAcronym = IsUpper(c) && IsNext(text, i, IsLower);
            result += isNewWord ? ToUpper(c) : endsAcronym ? c : ToLower(c);
            isNewWord = false;
        } else {
            isNewWord = true;
        }
        if (IsLower(c) && IsNext(text, i, IsUpper)) isNewWord = true;
    }
    return ToUtf8(result);
}

std::string ToKebabCase(std::string_view source) {
    const CodePoints text = ToUtf32(source);
    CodePoints result;
    bool isBreak = true;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char32_t c = text[i];
        if (IsUpper(c) || IsDigit(c)) {
            const bool isNewWord = i > 0 && (IsLower(text[i - 1]) || IsNext(text, i, IsLower));
            if (isNewWord && !isBreak) result += '-';
            result += ToLower(c);
            isBreak = false;
        } else if (IsLower(c)) {
            result += c;
            isBreak = false;
        } else if (c == ' ' || c == '-' || c == '_') {
            if (!isBreak) result += '-';
            isBreak = true;
        }
    }
    return ToUtf8(result);
}

std::string ToTitleCase(std::string_view source) {
    CodePoints text = ToUtf32(source);
    bool isNewWord = true;
    for (char32_t& c : text) {
        const bool isBreak = IsSpace(c) || c == '_' || c == '-';
        if (!isBreak) c = isNewWord ? ToUpper(c) : ToLower(c);
        isNewWord = isBreak;
    }
    return ToUtf8(text);
}

std::string ToTrainCase(std::string_view text) { return FirstCharToUpperCase(SplitCamelCase(ToPascalCase(text), "-")); }

std::string SnakeCaseToCamelCase(std::string_view text) {
    std::string result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const bool isNewWord = text[i] == '_' && i + 1 < text.size() && text[i + 1] >= 'a' && text[i + 1] <= 'z';
        result += isNewWord ? static_cast<char>(text[++i] - 'a' + 'A') : text[i];
    }
    return FirstCharToLowerCase(result);
}

std::string SplitCamelCase(std::string_view input, std::string_view splitWith) {
    const CodePoints text = ToUtf32(input);
    CodePoints result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const bool isInAcronym = i == 0 || (IsUpper(text[i - 1]) && (i + 1 == text.size() || IsUpper(text[i + 1])));
        if (IsUpper(text[i]) && !isInAcronym) result += ToUtf32(splitWith);
        result += text[i];
    }
    return ToUtf8(result);
}

std::string InsertCharacterBeforeUpperCase(std::string_view source, char character) {
    CodePoints result;
    char32_t previous = ' ';
    for (const char32_t c : ToUtf32(source)) {
        if (IsUpper(c) && previous != ' ') result += static_cast<unsigned char>(character);
        result += previous = c;
    }
    return ToUtf8(result);
}

std::string Replace(std::string_view s, std::string_view separators, std::string_view newVal) {
    std::string result;
    while (true) {
        const auto begin = s.find_first_not_of(separators);
        if (begin == std::string_view::npos) return result;
        s.remove_prefix(begin);
        const auto piece = s.substr(0, s.find_first_of(separators));
        if (!result.empty()) result += newVal;
        result += piece;
        s.remove_prefix(piece.size());
    }
}

std::string ReplaceWhitespace(std::string_view input, std::string_view replacement) {
    CodePoints result;
    bool isInSpace = false;
    for (const char32_t c : ToUtf32(input)) {
        if (!IsSpace(c)) {
            result += c;
        } else if (!isInSpace) {
            result += ToUtf32(replacement);
        }
        isInSpace = IsSpace(c);
    }
    return ToUtf8(result);
}

bool IsAllUpper(std::string_view input) {
    return std::ranges::all_of(ToUtf32(input), [](char32_t c) { return !IsLetter(c) || IsUpper(c); });
}

std::string FirstCharToLowerCase(std::string_view source) {
    CodePoints text = ToUtf32(source);
    if (!text.empty()) text[0] = ToLower(text[0]);
    return ToUtf8(text);
}

std::string FirstCharToUpperCase(std::string_view source) {
    CodePoints text = ToUtf32(source);
    if (!text.empty()) text[0] = ToUpper(text[0]);
    return ToUtf8(text);
}

}  // namespace Orvex::Core::StringCaseConverter
