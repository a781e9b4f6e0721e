#pragma once

#include <vector>

#include <glm/vec2.hpp>

namespace Engine {

/// The share of each pixel that a shape covers, from 0 to 1.
struct Coverage {
    explicit Coverage(glm::ivec2 size) : size(size), pixels(static_cast<std::size_t>(size.x) * size.y) {}
    float& At(int x, int y) { return pixels[static_cast<std::size_t>(y) * size.x + x]; }

    glm::ivec2 size;
    std::vector<float> pixels;
};

/// Divides the shape into blocks of `block` x `block` pixels and returns the distance from the middle of each to the
/// shape's edge, in blocks: positive inside the shape, negative outside.
std::vector<float> DistancesToEdge(const Coverage& shape, int block);

}  // namespace Engine
