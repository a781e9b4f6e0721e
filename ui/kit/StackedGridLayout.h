#pragma once

#include "engine/canvas/GridLayout.h"

#include <vector>

namespace UI {

/// Arranges items of one size in a few rows. Items that don't fit side by side overlap like a fan of cards.
class StackedGridLayout final : public Engine::LayoutGroup {
public:
    using Axis = Engine::GridAxis;

    void SetLayout(int axis) override;

private:
    /// The number of items in each row, and by how much neighbours overlap (negative).
    struct Rows {
        std::vector<int> lengths;
        float offset = 0;
    };
    Rows CalculateStruct(int count, float itemLength, float rowLength) const;

    int maxRows = 2;
    int minimalElementsPerRow = 3;
    glm::vec2 cellSize{100};
    Axis primaryAxis = Axis::Horizontal;  // `Vertical` makes columns instead of rows
    bool reverseAxis = false;
    bool reverseOrder = false;

    BOOST_DESCRIBE_CLASS(
        StackedGridLayout, (Engine::LayoutGroup), (), (),
        (maxRows, minimalElementsPerRow, cellSize, primaryAxis, reverseAxis, reverseOrder))
};

/// Sizes a stacked grid to fit its items and one more.
class StackedGridSizer final : public Engine::Component {
public:
    /// Call this after adding items.
    void SetSizeByContent();

private:
    Engine::Ref<StackedGridLayout> layout;
    glm::vec2 cellSize{100};
    Engine::GridAxis primaryAxis = Engine::GridAxis::Horizontal;
    int maxRows = 2;  // despite its name, the number of items in a line

    BOOST_DESCRIBE_CLASS(StackedGridSizer, (Engine::Component), (), (), (layout, cellSize, primaryAxis, maxRows))
};

}  // namespace UI
