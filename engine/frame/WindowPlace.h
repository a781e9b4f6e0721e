#pragma once

#include <optional>
#include <string>
#include <string_view>

#include <glm/vec2.hpp>

namespace Engine {

/// Where a window is on the desktop, and how large. In the desktop's own units, counted from its upper left corner.
struct WindowPlace {
    glm::ivec2 corner{0};  // with the title bar
    glm::ivec2 size{0};    // without
    bool isMaximized = false;

    bool operator==(const WindowPlace&) const = default;

    std::string ToString() const;
    static std::optional<WindowPlace> Parse(std::string_view text);
};

/// The part of a screen that no panel takes.
struct DesktopArea {
    glm::ivec2 corner{0}, size{0};
};

/// As high as the area allows, in the shape of `shape`, in its middle.
WindowPlace FillHeight(glm::ivec2 shape, const DesktopArea& area);
/// Where the window was left, if a good part of it would still be seen there. It never gets larger than its screen.
std::optional<WindowPlace> FindAgain(const WindowPlace& left, const DesktopArea& area);

}  // namespace Engine
