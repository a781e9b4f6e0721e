#pragma once

#include "engine/scene/RectTransform.h"

#include <cstdint>
#include <functional>
#include <span>
#include <string_view>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

/// A part of the window, in pixels from its lower left corner.
struct PixelRect {
    glm::ivec2 min{0};
    glm::ivec2 max{0};

    int Area() const { return (max.x - min.x) * (max.y - min.y); }
    /// The same in a window of that size, in clip space.
    Rect ToClip(glm::vec2 window) const {
        return {glm::vec2(min) / window * 2.0f - 1.0f, glm::vec2(max - min) / window * 2.0f};
    }
    bool operator==(const PixelRect&) const = default;
};

/// A number for how something looks, from all bytes that it is drawn with.
template <class T, std::size_t Count>
std::uint64_t LooksOf(std::span<T, Count> data) {
    return std::hash<std::string_view>()({reinterpret_cast<const char*>(data.data()), data.size_bytes()});
}

/// Finds out what of a frame differs from the one before, so that only that is painted anew: without a graphics card
/// each pixel costs. The window is divided into tiles, and each keeps a number for all that was drawn over it.
class FrameChanges {
public:
    /// A frame begins. In another size nothing is as it was.
    void Begin(glm::ivec2 size);
    /// What is drawn next, by its place in clip space and its looks.
    void Add(const Rect& place, std::uint64_t looks);
    /// It may change any place.
    void AddEverywhere(std::uint64_t looks) { Add({glm::vec2(-1), glm::vec2(2)}, looks); }
    /// A few parts that together cover every change.
    std::vector<PixelRect> Find();

private:
    std::size_t Place(int x, int y) const {
        return static_cast<std::size_t>(y) * static_cast<std::size_t>(tiles.x) + static_cast<std::size_t>(x);
    }

    glm::ivec2 size{0};
    glm::ivec2 tiles{0};
    std::vector<std::uint64_t> now, before;
};

}  // namespace Engine
