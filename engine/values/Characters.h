#pragma once

#include <string_view>

namespace Engine {

/// Removes the first character from a UTF-8 text, which must not be empty, and returns it; U+FFFD if it is invalid.
char32_t TakeCharacter(std::string_view& text);

/// Removes spaces and line breaks from both ends.
std::string_view Trim(std::string_view text);

/// Whether two texts are equal, ignoring the case of the letters A to Z.
bool EqualsIgnoreCase(std::string_view a, std::string_view b);

}  // namespace Engine
