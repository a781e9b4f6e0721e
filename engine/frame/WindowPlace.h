#pragma once

#include <optional>
#include <string>
#include <string_view>

#include <glm/vec2.hpp>

namespace Engine {

/// Position and size of a window on the desktop, in desktop units from its upper left corner.
struct WindowPlace {
    glm::ivec2 corner{0};  // of the title bar and border
    glm::ivec2 size{0};    // without them
    bool isMaximized = false;

    bool operator==(const WindowPlace&) const = default;

    std::string ToString() const;
    static std::optional<WindowPlace> Parse(std::string_view text);
};

/// The part of a monitor that isn't covered by task bars.
struct DesktopArea {
    glm::ivec2 corner{0}, size{0};
};

/// Returns a centred window with the aspect ratio of `shape`, as large as the area allows.
WindowPlace FillHeight(glm::ivec2 shape, const DesktopArea& area);
/// Returns the place for a window that was left at `saved`, fitted into the area; empty if too little would be visible.
std::optional<WindowPlace> RestorePlace(const WindowPlace& saved, const DesktopArea& area);

}  // namespace Engine
