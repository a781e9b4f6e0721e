#pragma once

#include <string>

namespace Engine::Clipboard {

/// The desktop's clipboard, or without a window a private one of the program.
std::string Get();
void Set(const std::string& text);

}  // namespace Engine::Clipboard
