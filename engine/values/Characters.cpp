/*
 * Reads and compares UTF-8 text through views, without allocating. `TakeCharacter` shortens the
 * caller's view as it decodes, so calling it until the view is empty walks the text. The other two
 * work on bytes and leave those outside ASCII as they are.
 */
#include "engine/values/Characters.h"

#include <algorithm>

namespace Engine {

char32_t TakeCharacter(std::string_view& text) {
    constexpr char32_t Replacement = 0xfffd;
    const auto first = static_cast<unsigned char>(text.front());
    text.remove_prefix(1);
    if (first < 0x80) return first;
    const int continuationCount = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : first >= 0xc2 ? 1 : 0;
    if (continuationCount == 0 || first > 0xf4) return Replacement;
    // Keeps the lead byte's payload bits. For E2 82 AC the mask is 0x0f, and the value grows from
    // 0x2 to 0x82 to 0x20ac.
    char32_t character = first & (0x3f >> continuationCount);
    for (int i = 0; i < continuationCount; ++i) {
        // The byte that doesn't fit stays in the text and starts the next character.
        if (text.empty() || (static_cast<unsigned char>(text.front()) & 0xc0) != 0x80) return Replacement;
        character = character << 6 | (static_cast<unsigned char>(text.front()) & 0x3f);
        text.remove_prefix(1);
    }
    constexpr char32_t MinCodePoint[] = {0, 0x80, 0x800, 0x10000};  // smaller characters have to use fewer bytes
    const bool isSurrogate = character >= 0xd800 && character < 0xe000;
    return character < MinCodePoint[continuationCount] || isSurrogate || character > 0x10ffff ? Replacement : character;
}

std::string_view Trim(std::string_view text) {
    constexpr std::string_view Whitespace = " \t\r\n\v\f";
    const auto first = std::min(text.find_first_not_of(Whitespace), text.size());
    // If there is only whitespace, `npos + 1` wraps to 0 and `first` is the size, so the result is
    // empty whatever the count.
    return text.substr(first, text.find_last_not_of(Whitespace) + 1 - first);
}

bool EqualsIgnoreCase(std::string_view a, std::string_view b) {
    // Setting bit 0x20 turns 'A' (0x41) into 'a' (0x61).
    const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c | 0x20) : c; };
    return std::ranges::equal(a, b, {}, lower, lower);
}

}  // namespace Engine
