#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

#include <glm/vec2.hpp>
#include <glm/vec4.hpp>

namespace Engine {

/// Pixels in memory: four bytes each (red, green, blue, alpha), the top row first, with premultiplied alpha.
struct Picture {
    glm::ivec2 size{0};
    std::vector<std::uint8_t> bytes;

    Picture() = default;
    explicit Picture(glm::ivec2 size)
        : size(size), bytes(static_cast<std::size_t>(size.x) * static_cast<std::size_t>(size.y) * 4) {}

    std::uint8_t* At(int x, int y) { return bytes.data() + (static_cast<std::size_t>(y) * size.x + x) * 4; }
    const std::uint8_t* At(int x, int y) const { return const_cast<Picture*>(this)->At(x, y); }

    /// Returns the interpolated colour, not premultiplied, at a position from (0, 0), the lower left, to (1, 1).
    glm::vec4 ColorAt(glm::vec2 position) const;

    /// Rasterises an SVG so that it fills this size. Throws if the SVG is invalid.
    static Picture DrawSvg(const std::string& svg, glm::ivec2 size);
    /// Decodes a PNG file. Throws if it is invalid.
    static Picture ReadPng(const std::string& png);
    /// Reads only the size, without decoding the picture.
    static glm::ivec2 SizeOfPng(const std::string& png);
    void SavePng(const std::filesystem::path& file) const;
};

}  // namespace Engine
