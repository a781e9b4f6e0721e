#pragma once

#include <string>

namespace Engine::Clipboard {

/// The desktop's clipboard; without a window one of the program's own.
std::string Get();
void Set(const std::string& text);

}  // namespace Engine::Clipboard
