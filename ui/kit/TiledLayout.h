#pragma once

#include "engine/canvas/GridLayout.h"

#include <vector>

namespace UI {

/// Packs items of different sizes like tiles, line by line, and grows along one axis with them.
class TiledLayout final : public Engine::LayoutGroup {
public:
    using Axis = Engine::GridAxis;

    void CalculateLayoutInput(int axis) override;
    void SetLayout(int axis) override;

private:
    /// Which cells an item takes: along the lines, and across them.
    struct Place {
        int line, cell;
        int lines, cells;
    };
    void Arrange();
    Place FindElementGridPosSize(glm::vec2 size);
    bool IsFree(const Place& place);
    void ExpandSpaces(int lines);
    float MainCellSize(int line) const;
    /// All lines before this one.
    float MainOffset(int line) const;
    int Main() const { return axis == Axis::Horizontal ? 0 : 1; }

    Axis axis = Axis::Horizontal;
    int crossCells = 3;
    bool expand = true;
    float expandFactor = 1.5f;
    bool allowBreakers = true;
    float spacing = 0;

    std::vector<std::vector<float>> spaces;  // for each line: how much of its length each cell takes, 0 when free
    float cellSize = 1;
    int firstMainAvailable = 0;

    BOOST_DESCRIBE_CLASS(
        TiledLayout, (Engine::LayoutGroup), (), (), (axis, crossCells, expand, expandFactor, allowBreakers, spacing))
};

}  // namespace UI
