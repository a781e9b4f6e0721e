#pragma once

#include <string_view>

namespace Engine {

/// Takes the next character off a UTF-8 text; a broken one reads as a replacement mark.
char32_t TakeCharacter(std::string_view& text);

/// Without the blanks and line breaks at both ends.
std::string_view Trim(std::string_view text);

/// Whether two texts differ in nothing but capitals, as far as these are plain letters from A to Z.
bool SameLetters(std::string_view a, std::string_view b);

}  // namespace Engine
