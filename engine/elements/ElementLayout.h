#pragma once

#include <cmath>
#include <limits>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

class Element;

/// Flexible-box layout as in CSS. Axis 0 is horizontal, axis 1 vertical.
namespace ElementLayout {

class Solver;

/// A length that is still to be determined, such as one that depends on the contents.
inline constexpr float Unknown = std::numeric_limits<float>::quiet_NaN();
inline bool IsKnown(float length) { return !std::isnan(length); }

/// The constraints under which an element is measured.
struct Constraints {
    glm::vec2 size{Unknown};
    float maxWidth = Unknown;
    /// Whether children can take a percentage of the height. False if the height follows from the contents.
    bool isHeightGiven = true;

    bool operator==(const Constraints& other) const;
};

/// An element's layout, and a cache of its measurements. Parents measure a child several times: without the cache, each
/// level of the tree would double the work.
struct Box {
    struct Measurement {
        Constraints constraints;
        glm::vec2 size;
    };

    glm::vec2 position{0};  // relative to the parent
    glm::vec2 size{0};
    glm::vec2 contentPosition{0};  // inside border and padding
    glm::vec2 edges{0};            // border and padding, both sides added up
    std::vector<Measurement> measurements;
    int positionedFor = -1;  // index of the measurement for which the children are positioned; -1 for none

    void Invalidate() {
        measurements.clear();
        positionedFor = -1;
    }
};

/// Lays out an element at a given size, and all its descendants within it.
void LayOut(Element& element, glm::vec2 size);

}  // namespace ElementLayout

}  // namespace Engine
