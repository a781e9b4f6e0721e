#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/RectTransform.h"

#include <cstdint>
#include <vector>

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Engine {

/// Triangles that graphics may draw instead of a plain rectangle. Lists beside `positions` are as long as that or
/// empty.
class FlatMesh final : public Asset {
public:
    std::vector<glm::vec3> positions;
    std::vector<glm::vec2> uvs;
    std::vector<glm::vec2> uvs2;
    std::vector<glm::vec4> colors;
    std::vector<std::uint32_t> triangles;  // three places in `positions` each

    Rect Bounds() const {
        if (positions.empty()) return {};
        glm::vec2 low(positions[0]), high(positions[0]);
        for (const auto& position : positions) {
            low = glm::min(low, glm::vec2(position));
            high = glm::max(high, glm::vec2(position));
        }
        return {low, high - low};
    }

    BOOST_DESCRIBE_CLASS(FlatMesh, (Asset), (positions, uvs, uvs2, colors, triangles), (), ())
};

}  // namespace Engine
