#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// Small named settings of this machine's user, such as the window's position. The player's progress belongs in saved
/// records.
namespace Preferences {

/// Returns nullopt if there is none of that name, or if it is a number.
std::optional<std::string> Text(std::string_view name);
std::optional<double> Number(std::string_view name);
bool Contains(std::string_view name);

void SetText(std::string_view name, std::string_view value);
void SetNumber(std::string_view name, double value);
void Remove(std::string_view name);
void RemoveAll();

/// Writes changes to the disk. Also runs when the program ends. A failure is logged, and the next call tries again.
void Save();

}  // namespace Preferences

}  // namespace Engine
