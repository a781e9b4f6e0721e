#pragma once

#include <cmath>
#include <limits>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

class Element;

/// Lays elements out as a browser lays out flexible boxes. Axis 0 goes across, 1 down.
namespace ElementLayout {

class Solver;

/// A length that only the contents can tell.
inline constexpr float Unknown = std::numeric_limits<float>::quiet_NaN();
inline bool IsKnown(float length) { return !std::isnan(length); }

/// What an element is asked: how large it is when some of this is settled.
struct Question {
    glm::vec2 size{Unknown};
    float widthAtMost = Unknown;
    /// A height that only follows from the contents is nothing of which a child can take a part.
    bool isHeightGiven = true;

    bool operator==(const Question& other) const;
};

/// An element's place, and what it has answered. Parents ask several times: without this, each level would double the
/// work of the next.
struct Box {
    struct Answer {
        Question question;
        glm::vec2 size;
    };

    glm::vec2 place{0};  // in its parent
    glm::vec2 size{0};
    glm::vec2 contentPlace{0};  // behind border and padding
    glm::vec2 edges{0};         // of both sides
    std::vector<Answer> answers;
    int placed = -1;  // the answer for which the children stand in their places

    void Forget() {
        answers.clear();
        placed = -1;
    }
};

/// Gives an element this size, and all below it their places.
void LayOut(Element& element, glm::vec2 size);

}  // namespace ElementLayout

}  // namespace Engine
