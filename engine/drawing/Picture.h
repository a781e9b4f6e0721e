#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

#include <glm/vec2.hpp>
#include <glm/vec4.hpp>

namespace Engine {

/// Dots in memory: four bytes each (red, green, blue, alpha), the top row first, colours already multiplied by alpha.
struct Picture {
    glm::ivec2 size{0};
    std::vector<std::uint8_t> bytes;

    Picture() = default;
    explicit Picture(glm::ivec2 size)
        : size(size), bytes(static_cast<std::size_t>(size.x) * static_cast<std::size_t>(size.y) * 4) {}

    std::uint8_t* At(int x, int y) { return bytes.data() + (static_cast<std::size_t>(y) * size.x + x) * 4; }
    const std::uint8_t* At(int x, int y) const { return const_cast<Picture*>(this)->At(x, y); }

    /// The colour at a place between (0, 0), the lower left, and (1, 1), mixed from the dots around it.
    glm::vec4 ColorAt(glm::vec2 place) const;

    /// Draws an SVG text so that it fills this size. Throws when it can't be understood.
    static Picture DrawSvg(const std::string& svg, glm::ivec2 size);
    /// What is in a PNG file. Throws when it is none.
    static Picture ReadPng(const std::string& png);
    /// The same in no time.
    static glm::ivec2 SizeOfPng(const std::string& png);
    void SavePng(const std::filesystem::path& file) const;
};

}  // namespace Engine
