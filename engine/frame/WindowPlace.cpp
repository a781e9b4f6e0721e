#include "engine/frame/WindowPlace.h"

#include "engine/values/Numbers.h"

#include <glm/common.hpp>
#include <glm/vector_relational.hpp>

namespace Engine {
namespace {

/// Returns the area's size without a title bar. Its height is an estimate, since it is known only once the window
/// exists; high-resolution screens have taller ones.
glm::ivec2 Room(const DesktopArea& area) {
    return glm::max(area.size - glm::ivec2(0, std::max(40, area.size.y / 27)), glm::ivec2(1));
}

}  // namespace

std::string WindowPlace::ToString() const {
    std::string text;
    for (const int number : {corner.x, corner.y, size.x, size.y}) text += std::to_string(number) + " ";
    return text + (isMaximized ? "1" : "0");
}

std::optional<WindowPlace> WindowPlace::Parse(std::string_view text) {
    int numbers[5];
    for (auto& number : numbers) {
        const auto end = std::min(text.find(' '), text.size());
        const auto read = ParseNumber<int>(text.substr(0, end));
        if (!read) return {};
        number = *read;
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return WindowPlace{{numbers[0], numbers[1]}, {numbers[2], numbers[3]}, numbers[4] != 0};
}

WindowPlace FillHeight(glm::ivec2 shape, const DesktopArea& area) {
    const auto room = Room(area);
    const auto shares = glm::vec2(room) / glm::vec2(shape);
    const auto size = glm::ivec2(glm::vec2(shape) * std::min(shares.x, shares.y));
    return {.corner = area.corner + (room - size) / 2, .size = size};
}

std::optional<WindowPlace> RestorePlace(const WindowPlace& left, const DesktopArea& area) {
    constexpr int Least = 100;  // of the window's width and height that must be visible
    const auto from = glm::max(left.corner, area.corner);
    const auto to = glm::min(left.corner + left.size, area.corner + area.size);
    if (glm::any(glm::lessThan(to - from, glm::ivec2(Least)))) return {};
    auto found = left;
    found.size = glm::min(left.size, Room(area));
    found.corner = glm::clamp(left.corner, area.corner, area.corner + Room(area) - found.size);
    return found;
}

}  // namespace Engine
