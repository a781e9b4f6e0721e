#include "engine/frame/WindowPlace.h"

#include "engine/values/Numbers.h"

#include <glm/common.hpp>
#include <glm/vector_relational.hpp>

namespace Engine {
namespace {

/// Returns the area's size without a title bar. Its height is an estimate, since it is known only once the window
/// exists; high-resolution screens have taller ones.
glm::ivec2 UsableSize(const DesktopArea& area) {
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
        const auto parsed = ParseNumber<int>(text.substr(0, end));
        if (!parsed) return {};
        number = *parsed;
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return WindowPlace{{numbers[0], numbers[1]}, {numbers[2], numbers[3]}, numbers[4] != 0};
}

WindowPlace FillHeight(glm::ivec2 shape, const DesktopArea& area) {
    const auto usable = UsableSize(area);
    const auto scales = glm::vec2(usable) / glm::vec2(shape);
    const auto size = glm::ivec2(glm::vec2(shape) * std::min(scales.x, scales.y));
    return {.corner = area.corner + (usable - size) / 2, .size = size};
}

std::optional<WindowPlace> RestorePlace(const WindowPlace& saved, const DesktopArea& area) {
    constexpr int MinVisible = 100;  // of the window's width and height that must be visible
    const auto from = glm::max(saved.corner, area.corner);
    const auto to = glm::min(saved.corner + saved.size, area.corner + area.size);
    if (glm::any(glm::lessThan(to - from, glm::ivec2(MinVisible)))) return {};
    auto restored = saved;
    restored.size = glm::min(saved.size, UsableSize(area));
    restored.corner = glm::clamp(saved.corner, area.corner, area.corner + UsableSize(area) - restored.size);
    return restored;
}

}  // namespace Engine
