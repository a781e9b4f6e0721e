#pragma once

#include <string_view>

namespace Engine {

/// Takes the next character off a UTF-8 text; a broken one reads as a replacement mark.
char32_t TakeCharacter(std::string_view& text);

}  // namespace Engine
