#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// Small things that the program remembers about this machine's user, each under a name: a theme, a unit. What the
/// player has won belongs into saved records.
namespace Preferences {

/// Nothing when there is none, or when it is a number.
std::optional<std::string> Text(std::string_view name);
std::optional<double> Number(std::string_view name);
bool Contains(std::string_view name);

void SetText(std::string_view name, std::string_view value);
void SetNumber(std::string_view name, double value);
void Remove(std::string_view name);
void RemoveAll();

/// Writes what has changed; the program's end does so by itself. A failure is logged, and the next save tries again.
void Save();

}  // namespace Preferences

}  // namespace Engine
