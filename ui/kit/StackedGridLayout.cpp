#include "ui/kit/StackedGridLayout.h"

#include <algorithm>
#include <cmath>

namespace UI {
namespace {

/// Returns by how much the rows overlap (negative); 0 if they fit.
float CalculateSecondaryOffset(int rows, float thickness, float available) {
    const float needed = static_cast<float>(rows) * thickness;
    if (rows < 2 || needed <= std::floor(available / thickness) * thickness) return 0;
    return -std::min(thickness, (needed - available) / static_cast<float>(rows - 1));
}

float CenteredOffset(int index, int count, float pitch) {
    return (static_cast<float>(index) - static_cast<float>(count - 1) / 2) * pitch;
}

/// Returns how far centred items have to be shifted to be aligned; `factor` is 0, 0.5 or 1.
float RowCorrection(float factor, float available, float extent) {
    if (factor == 0.5f || (factor == 0 && available <= extent)) return 0;
    return (factor - 0.5f) * (available - extent);
}

}  // namespace

StackedGridLayout::Rows StackedGridLayout::CalculateStruct(int count, float itemLength, float rowLength) const {
    const int rowLimit = std::max(1, maxRows);
    int maxPerRow = static_cast<int>(rowLength / std::max(1.0f, itemLength));
    if (maxPerRow >= count) return {{count}, 0};
    Rows rows;
    std::size_t rowCount;
    if (count > maxPerRow * rowLimit) {
        maxPerRow = (count + rowLimit - 1) / rowLimit;
        const float overflow = static_cast<float>(maxPerRow) * itemLength - rowLength;
        // A single item has no neighbour to overlap, even if it is wider than its row.
        if (maxPerRow > 1) rows.offset = -std::min(itemLength, overflow / static_cast<float>(maxPerRow - 1));
        rowCount = static_cast<std::size_t>(rowLimit);
    } else {
        rowCount = static_cast<std::size_t>(std::min(rowLimit, (count + maxPerRow - 1) / maxPerRow));
    }
    const int minPerRow = std::min(minimalElementsPerRow, maxPerRow - 1);
    rows.lengths.assign(rowCount, minPerRow);
    int remaining = count - static_cast<int>(rowCount) * minPerRow;
    if (remaining < 0) rows.lengths.back() += remaining;
    for (auto& length : rows.lengths) {
        const int added = std::clamp(remaining, 0, maxPerRow - length);
        length += added;
        remaining -= added;
    }
    return rows;
}

void StackedGridLayout::SetLayout(int axis) {
    if (axis == 0) return;  // both axes are set in the second pass, when the height is known
    auto children = Engine::Layout::GetChildren(GetRect());
    if (children.empty()) return;
    if (reverseOrder) std::ranges::reverse(children);

    const auto size = GetRect().Size();
    const glm::vec2 available = size - glm::vec2(padding.Total(0), padding.Total(1));
    const auto center = glm::vec2(padding.left - padding.right, padding.bottom - padding.top) / 2.0f +
                        (0.5f - GetRect().Pivot()) * size;
    const int mainAxis = primaryAxis == Axis::Horizontal ? 0 : 1;
    const int crossAxis = 1 - mainAxis;
    const auto cell = glm::max(cellSize, glm::vec2(1));
    const auto rows = CalculateStruct(static_cast<int>(children.size()), cell[mainAxis], available[mainAxis]);
    const int rowCount = static_cast<int>(rows.lengths.size());
    glm::vec2 pitch = cell;
    pitch[mainAxis] += rows.offset;
    pitch[crossAxis] += CalculateSecondaryOffset(rowCount, cell[crossAxis], available[crossAxis]);

    const auto extent = [&](int count, int direction) {
        return static_cast<float>(count - 1) * pitch[direction] + cell[direction];
    };
    const auto alignmentOffset = [&](int count, int direction) {
        return RowCorrection(
            Engine::AlignmentFactor(childAlignment, direction), available[direction], extent(count, direction));
    };
    auto child = children.begin();
    for (int row = 0; row < rowCount; ++row) {
        const int length = rows.lengths[static_cast<std::size_t>(row)];
        for (int index = 0; index < length && child != children.end(); ++index, ++child) {
            glm::vec2 position;
            position[mainAxis] = (reverseAxis ? -1.0f : 1.0f) * CenteredOffset(index, length, pitch[mainAxis]) +
                                 alignmentOffset(length, mainAxis);
            position[crossAxis] =
                CenteredOffset(row, rowCount, pitch[crossAxis]) + alignmentOffset(rowCount, crossAxis);
            position.y = -position.y;
            auto& item = **child;
            item.SetAnchors(glm::vec2(0.5f), glm::vec2(0.5f));
            item.SetPivot(glm::vec2(0.5f));
            item.SetLocalPosition({position + center, 0});
        }
    }
}

void StackedGridSizer::SetSizeByContent() {
    if (maxRows <= 0) return;
    auto& grid = layout->GetRect();
    const int items = static_cast<int>(Engine::Layout::GetChildren(grid).size());
    const int lines = items / maxRows + 1;
    const int axis = primaryAxis == Engine::GridAxis::Vertical ? 0 : 1;
    grid.SetSize(axis, cellSize[axis] * static_cast<float>(lines));
}

}  // namespace UI
