#pragma once

#include "engine/canvas/GridLayout.h"

#include <vector>

namespace UI {

/// Items of one size in a few centred rows; where they don't fit, they lie one over another like a fan of cards.
class StackedGridLayout final : public Engine::LayoutGroup {
public:
    using Axis = Engine::GridAxis;

    void SetLayout(int axis) override;

private:
    /// How many items each row has, and by how much they overlap (negative).
    struct Rows {
        std::vector<int> lengths;
        float offset = 0;
    };
    Rows CalculateStruct(int count, float itemLength, float rowLength) const;

    int maxRows = 2;
    int minimalElementsPerRow = 3;
    glm::vec2 cellSize{100};
    Axis primaryAxis = Axis::Horizontal;  // rows across, or columns down
    bool reverseAxis = false;
    bool reverseOrder = false;

    BOOST_DESCRIBE_CLASS(
        StackedGridLayout, (Engine::LayoutGroup), (), (),
        (maxRows, minimalElementsPerRow, cellSize, primaryAxis, reverseAxis, reverseOrder))
};

/// Gives a stacked grid the room that its items take.
class StackedGridSizer final : public Engine::Component {
public:
    /// Call it after adding items.
    void SetSizeByContent();

private:
    Engine::Ref<StackedGridLayout> layout;
    glm::vec2 cellSize{100};
    Engine::GridAxis primaryAxis = Engine::GridAxis::Horizontal;
    int maxRows = 2;

    BOOST_DESCRIBE_CLASS(StackedGridSizer, (Engine::Component), (), (), (layout, cellSize, primaryAxis, maxRows))
};

}  // namespace UI
