#include "framework/core/StringCaseConverter.h"

#include <algorithm>

#include <unicode/uchar.h>
#include <unicode/utf8.h>

namespace Orvex::Core::StringCaseConverter {
namespace {

using Letters = std::u32string;

Letters Read(std::string_view text) {
    Letters letters;
    const auto size = static_cast<std::int32_t>(text.size());
    for (std::int32_t i = 0; i < size;) {
        UChar32 letter;
        U8_NEXT_OR_FFFD(text.data(), i, size, letter);
        letters += static_cast<char32_t>(letter);
    }
    return letters;
}

std::string Write(const Letters& letters) {
    std::string text;
    for (const char32_t letter : letters) {
        char bytes[U8_MAX_LENGTH];
        std::int32_t size = 0;
        U8_APPEND_UNSAFE(bytes, size, letter);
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
char32_t Upper(char32_t c) { return static_cast<char32_t>(u_toupper(static_cast<UChar32>(c))); }
char32_t Lower(char32_t c) { return static_cast<char32_t>(u_tolower(static_cast<UChar32>(c))); }

/// Whether there is a character after position `i`, and it is of that kind.
bool IsNext(const Letters& text, std::size_t i, bool (*kind)(char32_t)) {
    return i + 1 < text.size() && kind(text[i + 1]);
}

}  // namespace

std::string ToSnakeCase(std::string_view source) {
    enum class Last { Nothing, Break, Upper, Lower, Digit };
    const Letters text = Read(source);
    Letters result;
    auto last = Last::Nothing;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char32_t c = text[i];
        if (c == '_') {
            result += c;
            last = Last::Nothing;
        } else if (IsUpper(c) || IsTitle(c)) {
            const bool endsCapitals = last != Last::Nothing && last != Last::Digit && IsNext(text, i, IsLower);
            if (last == Last::Break || last == Last::Lower || endsCapitals) result += '_';
            result += Lower(c);
            last = Last::Upper;
        } else if (IsLower(c) || IsDigit(c)) {
            if (last == Last::Break) result += '_';
            result += c;
            last = IsDigit(c) ? Last::Digit : Last::Lower;
        } else if (last != Last::Nothing) {
            last = Last::Break;
        }
    }
    return Write(result);
}

std::string ToCamelCase(std::string_view source, bool removeWhitespace, bool preserveLeadingUnderscore) {
    Letters text = Read(source);
    if (IsAllUpper(source)) std::ranges::transform(text, text.begin(), Lower);
    Letters result;
    bool isNewWord = false;
    for (const char32_t c : text) {
        if (c == '-' || c == '_' || (removeWhitespace && IsSpace(c))) {
            isNewWord = true;
        } else {
            result += isNewWord ? Upper(c) : c;
            isNewWord = false;
        }
    }
    if (!result.empty()) result[0] = Lower(result[0]);
    if (preserveLeadingUnderscore && text.starts_with('_')) result.insert(result.begin(), '_');
    return Write(result);
}

std::string ToPascalCase(std::string_view source) {
    const Letters text = Read(source);
    Letters result;
    bool isNewWord = true;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char32_t c = text[i];
        if (IsLetter(c) || IsDigit(c)) {
            const bool endsCapitals = IsUpper(c) && IsNext(text, i, IsLower);
            result += isNewWord ? Upper(c) : endsCapitals ? c : Lower(c);
            isNewWord = false;
        } else {
            isNewWord = true;
        }
        if (IsLower(c) && IsNext(text, i, IsUpper)) isNewWord = true;
    }
    return Write(result);
}

std::string ToKebabCase(std::string_view source) {
    const Letters text = Read(source);
    Letters result;
    bool isBreak = true;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char32_t c = text[i];
        if (IsUpper(c) || IsDigit(c)) {
            const bool isNewWord = i > 0 && (IsLower(text[i - 1]) || IsNext(text, i, IsLower));
            if (isNewWord && !isBreak) result += '-';
            result += Lower(c);
            isBreak = false;
        } else if (IsLower(c)) {
            result += c;
            isBreak = false;
        } else if (c == ' ' || c == '-' || c == '_') {
            if (!isBreak) result += '-';
            isBreak = true;
        }
    }
    return Write(result);
}

std::string ToTitleCase(std::string_view source) {
    Letters text = Read(source);
    bool isNewWord = true;
    for (char32_t& c : text) {
        const bool isBreak = IsSpace(c) || c == '_' || c == '-';
        if (!isBreak) c = isNewWord ? Upper(c) : Lower(c);
        isNewWord = isBreak;
    }
    return Write(text);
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
    const Letters text = Read(input);
    Letters result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const bool isInCapitals = i == 0 || (IsUpper(text[i - 1]) && (i + 1 == text.size() || IsUpper(text[i + 1])));
        if (IsUpper(text[i]) && !isInCapitals) result += Read(splitWith);
        result += text[i];
    }
    return Write(result);
}

std::string InsertCharacterBeforeUpperCase(std::string_view source, char character) {
    Letters result;
    char32_t previous = ' ';
    for (const char32_t c : Read(source)) {
        if (IsUpper(c) && previous != ' ') result += static_cast<unsigned char>(character);
        result += previous = c;
    }
    return Write(result);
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
    Letters result;
    bool isInSpace = false;
    for (const char32_t c : Read(input)) {
        if (!IsSpace(c)) {
            result += c;
        } else if (!isInSpace) {
            result += Read(replacement);
        }
        isInSpace = IsSpace(c);
    }
    return Write(result);
}

bool IsAllUpper(std::string_view input) {
    return std::ranges::all_of(Read(input), [](char32_t c) { return !IsLetter(c) || IsUpper(c); });
}

std::string FirstCharToLowerCase(std::string_view source) {
    Letters text = Read(source);
    if (!text.empty()) text[0] = Lower(text[0]);
    return Write(text);
}

std::string FirstCharToUpperCase(std::string_view source) {
    Letters text = Read(source);
    if (!text.empty()) text[0] = Upper(text[0]);
    return Write(text);
}

}  // namespace Orvex::Core::StringCaseConverter
