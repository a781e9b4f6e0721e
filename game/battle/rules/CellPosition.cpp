/*
 * Converts board positions to and from text, and hashes them for use as keys.
 */
#include "game/battle/rules/CellPosition.h"

#include "engine/values/Format.h"

#include <charconv>
#include <iterator>
#include <ranges>
#include <system_error>

namespace Contexts::Game {

std::string CellPosition::ToString() const { return Engine::Format("({0}, {1}, {2})", x, y, z); }

// Returns nothing unless there are two or three whole numbers separated by a comma and a space.
// "2,3" fails because the first number ends before its part does.
std::optional<CellPosition> CellPosition::Parse(std::string_view text) {
    if (text.starts_with('(') && text.ends_with(')')) text = text.substr(1, text.size() - 2);
    CellPosition position;
    int* const axes[] = {&position.x, &position.y, &position.z};
    std::size_t count = 0;
    for (const auto part : std::views::split(text, std::string_view(", "))) {
        // Stops a fourth part before it can be written past the axes.
        if (count == std::size(axes)) return {};
        const char* end = part.data() + part.size();
        const auto [read, error] = std::from_chars(part.data(), end, *axes[count++]);
        if (error != std::errc() || read != end) return {};
    }
    return count < 2 ? std::nullopt : std::optional(position);
}

}  // namespace Contexts::Game

std::size_t std::hash<Contexts::Game::CellPosition>::operator()(
    const Contexts::Game::CellPosition& position) const noexcept {
    // For (2, 3, 0) this is 3 * 8191 + 2 = 24575. Negative coordinates wrap around, which unsigned
    // arithmetic allows.
    return (static_cast<std::size_t>(position.z) * 8191 + static_cast<std::size_t>(position.y)) * 8191 +
           static_cast<std::size_t>(position.x);
}
