#pragma once

#include <vector>

#include <glm/vec2.hpp>

namespace Engine {

/// How much of each dot a shape covers, from 0 to 1.
struct Coverage {
    explicit Coverage(glm::ivec2 size) : size(size), dots(static_cast<std::size_t>(size.x) * size.y) {}
    float& At(int x, int y) { return dots[static_cast<std::size_t>(y) * size.x + x]; }

    glm::ivec2 size;
    std::vector<float> dots;
};

/// For every block of so many dots a side, how far its middle is inside the shape, in blocks; negative outside.
std::vector<float> DistancesToEdge(const Coverage& shape, int block);

}  // namespace Engine
