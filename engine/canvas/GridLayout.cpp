#include "engine/canvas/GridLayout.h"

#include <algorithm>
#include <cmath>

namespace Engine {

void GridLayout::SetCellSize(glm::vec2 size) {
    cellSize = size;
    MarkForRebuild();
}

void GridLayout::SetSpacing(glm::vec2 value) {
    spacing = value;
    MarkForRebuild();
}

void GridLayout::SetConstraint(Constraint kind, int count) {
    constraint = kind;
    constraintCount = count;
    MarkForRebuild();
}

/// Returns how many cells fit into the rectangle along an axis, at least one.
int GridLayout::CellsThatFit(int axis) const {
    const float pitch = cellSize[axis] + spacing[axis];
    if (pitch <= 0) return 1;
    const float space = GetRect().Size()[axis] - padding.Total(axis) + spacing[axis];
    return std::max(1, static_cast<int>(std::floor(space / pitch + 0.001f)));
}

GridLayout::Cells GridLayout::CountCells(int children) const {
    const auto lines = [&](int length) { return (children + length - 1) / length; };
    const int fixed = std::max(1, constraintCount);
    if (constraint == Constraint::FixedColumnCount) return {fixed, lines(fixed)};
    if (constraint == Constraint::FixedRowCount) return {lines(fixed), fixed};
    if (startAxis == Axis::Horizontal) return {CellsThatFit(0), lines(CellsThatFit(0))};
    return {lines(CellsThatFit(1)), CellsThatFit(1)};
}

// The width is already set when the height is calculated.
void GridLayout::CalculateLayoutInput(int axis) {
    const int children = static_cast<int>(Layout::GetChildren(GetRect()).size());
    const auto lengthOf = [&](int cells) {
        const auto count = static_cast<float>(std::max(cells, 0));
        return padding.Total(axis) + count * cellSize[axis] + std::max(count - 1, 0.0f) * spacing[axis];
    };
    if (axis == 0 && constraint == Constraint::Flexible) {
        const int square = static_cast<int>(std::ceil(std::sqrt(static_cast<float>(children))));
        sizes[0] = {lengthOf(std::min(1, children)), lengthOf(square), -1};
        return;
    }
    const auto cells = CountCells(children);
    const float size = lengthOf(axis == 0 ? cells.columns : cells.rows);
    sizes[axis] = {size, size, -1};
}

void GridLayout::SetLayout(int axis) {
    const auto children = Layout::GetChildren(GetRect());
    if (axis == 0) {  // positions are set once the height is known
        for (const auto& child : children) PlaceChild(*child, 0, 0, 1, cellSize.x);
        return;
    }
    const int count = static_cast<int>(children.size());
    const auto cells = CountCells(count);
    const bool byRows = startAxis == Axis::Horizontal;
    const int lineLength = std::max(1, byRows ? cells.columns : cells.rows);
    const glm::ivec2 gridSize = byRows ? glm::ivec2(std::min(lineLength, count), (count + lineLength - 1) / lineLength)
                                       : glm::ivec2((count + lineLength - 1) / lineLength, std::min(lineLength, count));
    const auto contentSize = glm::vec2(gridSize) * cellSize + glm::vec2(glm::max(gridSize - 1, 0)) * spacing;
    const glm::vec2 start(StartOffset(0, contentSize.x), StartOffset(1, contentSize.y));
    // A last line that isn't full is aligned like the grid as a whole.
    const int lineAxis = byRows ? 0 : 1;
    const int lastLineLength = count > lineLength ? count % lineLength : 0;
    glm::vec2 shift(0);
    shift[lineAxis] = static_cast<float>(lineLength - lastLineLength) * (cellSize + spacing)[lineAxis] *
                      AlignmentFactor(childAlignment, lineAxis);
    for (int i = 0; i < count; ++i) {
        const auto cell =
            byRows ? glm::vec2(i % lineLength, i / lineLength) : glm::vec2(i / lineLength, i % lineLength);
        const auto position =
            start + cell * (cellSize + spacing) + (i >= count - lastLineLength ? shift : glm::vec2(0));
        auto& child = *children[static_cast<std::size_t>(i)];
        PlaceChild(child, 0, position.x, 1, cellSize.x);
        PlaceChild(child, 1, position.y, 1, cellSize.y);
    }
}

}  // namespace Engine
