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
    /// Converts the part to clip space, for a window of this size.
    Rect ToClip(glm::vec2 window) const {
        return {glm::vec2(min) / window * 2.0f - 1.0f, glm::vec2(max - min) / window * 2.0f};
    }
    bool operator==(const PixelRect&) const = default;
};

/// Returns a hash of the bytes that something is drawn with, to notice when its appearance changes.
template <class T, std::size_t Count>
std::uint64_t AppearanceHash(std::span<T, Count> data) {
    return std::hash<std::string_view>()({reinterpret_cast<const char*>(data.data()), data.size_bytes()});
}

/// Finds the parts of a frame that differ from the one before, so that only those are repainted: without a graphics
/// card, every pixel costs time. The window is divided into tiles, each with a hash of everything drawn over it.
class FrameChanges {
public:
    /// Begins a frame. If the size is new, everything counts as changed.
    void Begin(glm::ivec2 size);
    /// Adds what is drawn next, by its bounds in clip space and the hash of its appearance.
    void Add(const Rect& bounds, std::uint64_t hash);
    /// Adds something that may change any pixel.
    void AddEverywhere(std::uint64_t hash) { Add({glm::vec2(-1), glm::vec2(2)}, hash); }
    /// Returns a few parts that together cover every change.
    std::vector<PixelRect> Find();

private:
    std::size_t TileIndex(int x, int y) const {
        return static_cast<std::size_t>(y) * static_cast<std::size_t>(tiles.x) + static_cast<std::size_t>(x);
    }

    glm::ivec2 size{0};
    glm::ivec2 tiles{0};
    std::vector<std::uint64_t> hashes, previousHashes;
};

}  // namespace Engine
