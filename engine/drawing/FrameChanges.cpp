/*
 * Compares consecutive frames tile by tile and returns rectangles that cover every tile whose hash
 * differs. A frame has to call Begin, which puts the last hashes aside, then Add for each drawing
 * in its order, then Find, which compares both sets.
 */
#include "engine/drawing/FrameChanges.h"

#include <algorithm>
#include <utility>

namespace Engine {
namespace {

constexpr int TileSize = 32;

PixelRect Union(const PixelRect& one, const PixelRect& other) {
    return {glm::min(one.min, other.min), glm::max(one.max, other.max)};
}

/// Each part goes through everything in the frame again, which costs about as much as painting this many pixels.
constexpr int CostOfPart = 64 * 64;

// A merged part may now be worth joining with others, so it is added anew; each merge shortens the
// list by one, which ends the recursion. Two neighbouring tiles of 1024 pixels merge, as 2048 is
// not above 2048 + 4096.
void AddMerged(std::vector<PixelRect>& parts, const PixelRect& added) {
    for (auto part = parts.begin(); part != parts.end(); ++part) {
        const auto merged = Union(*part, added);
        if (merged.Area() > part->Area() + added.Area() + CostOfPart) continue;
        parts.erase(part);
        return AddMerged(parts, merged);
    }
    parts.push_back(added);
}

}  // namespace

void FrameChanges::Begin(glm::ivec2 newSize) {
    std::swap(hashes, previousHashes);
    if (std::exchange(size, newSize) != newSize) previousHashes.clear();
    // Rounds up, so a width of 100 pixels gives 4 tiles, the last one only 4 pixels wide.
    tiles = (size + TileSize - 1) / TileSize;
    hashes.assign(TileIndex(0, tiles.y), 0);
}

void FrameChanges::Add(const Rect& bounds, std::uint64_t hash) {
    const auto tileOf = [this](glm::vec2 clip, float margin) {
        const auto pixel = (clip * 0.5f + 0.5f) * glm::vec2(size) + margin;  // soft edges reach beyond the bounds
        // The range reaches one tile past each side so that bounds outside the window give an
        // empty loop: to the left of it, `last` is -1 while `first` is 0.
        return glm::ivec2(glm::clamp(glm::floor(pixel / float(TileSize)), glm::vec2(-1), glm::vec2(tiles)));
    };
    const auto first = glm::max(tileOf(bounds.min, -1), 0), last = glm::min(tileOf(bounds.Max(), 1), tiles - 1);
    for (int y = first.y; y <= last.y; ++y) {
        for (int x = first.x; x <= last.x; ++x) {
            auto& tile = hashes[TileIndex(x, y)];
            tile = (tile ^ hash) * 0x9E3779B97F4A7C15 + 1;  // the drawing order counts as well
            tile ^= tile >> 32;
        }
    }
}

std::vector<PixelRect> FrameChanges::Find() {
    if (previousHashes.size() != hashes.size()) return {{glm::ivec2(0), size}};
    std::vector<PixelRect> parts;
    for (int y = 0; y < tiles.y; ++y) {
        for (int x = 0; x < tiles.x; ++x) {
            const auto tile = TileIndex(x, y);
            if (hashes[tile] == previousHashes[tile]) continue;
            const auto corner = glm::ivec2(x, y) * TileSize;
            AddMerged(parts, {corner, glm::min(corner + TileSize, size)});
        }
    }
    return parts;
}

}  // namespace Engine
