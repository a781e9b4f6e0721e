#pragma once

#include "engine/canvas/GridLayout.h"

#include <vector>

namespace UI {

/// Packs items of different sizes into lines of cells, and resizes itself along one axis to fit them.
class TiledLayout final : public Engine::LayoutGroup {
public:
    using Axis = Engine::GridAxis;

    void CalculateLayoutInput(int axis) override;
    void SetLayout(int axis) override;

private:
    /// The cells that an item occupies: the first line and cell, then how many of each.
    struct GridArea {
        int line, cell;
        int lines, cells;
    };
    void Arrange();
    GridArea FindElementGridPosSize(glm::vec2 size);
    bool IsFree(const GridArea& area);
    void ExpandSpaces(int lines);
    float MainCellSize(int line) const;
    /// Returns where the line begins: after the padding and all lines before it.
    float MainOffset(int line) const;
    int MainAxis() const { return axis == Axis::Horizontal ? 0 : 1; }

    Axis axis = Axis::Horizontal;
    int crossCells = 3;
    bool expand = true;
    float expandFactor = 1.5f;
    bool allowBreakers = true;
    float spacing = 0;

    std::vector<std::vector<float>> spaces;  // per line and cell: the length that its item needs, 0 if free
    float cellSize = 1;
    int firstMainAvailable = 0;

    BOOST_DESCRIBE_CLASS(
        TiledLayout, (Engine::LayoutGroup), (), (), (axis, crossCells, expand, expandFactor, allowBreakers, spacing))
};

}  // namespace UI
