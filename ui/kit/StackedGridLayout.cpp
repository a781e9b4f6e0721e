#include "ui/kit/StackedGridLayout.h"

#include <algorithm>
#include <cmath>

namespace UI {
namespace {

/// Returns by how much the rows overlap (negative); 0 if they fit.
float CalculateSecondaryOffset(int rows, float thickness, float room) {
    const float needed = static_cast<float>(rows) * thickness;
    if (rows < 2 || needed <= std::floor(room / thickness) * thickness) return 0;
    return -std::min(thickness, (needed - room) / static_cast<float>(rows - 1));
}

float Centred(int index, int count, float pitch) {
    return (static_cast<float>(index) - static_cast<float>(count - 1) / 2) * pitch;
}

/// Returns how far centred items have to be shifted to be aligned; `share` is 0, 0.5 or 1.
float RowCorrection(float share, float room, float extent) {
    if (share == 0.5f || (share == 0 && room <= extent)) return 0;
    return (share - 0.5f) * (room - extent);
}

}  // namespace

StackedGridLayout::Rows StackedGridLayout::CalculateStruct(int count, float itemLength, float rowLength) const {
    const int mostRows = std::max(1, maxRows);
    int most = static_cast<int>(rowLength / std::max(1.0f, itemLength));
    if (most >= count) return {{count}, 0};
    Rows rows;
    std::size_t number;
    if (count > most * mostRows) {
        most = (count + mostRows - 1) / mostRows;
        const float tooLong = static_cast<float>(most) * itemLength - rowLength;
        // A single item has no neighbour to overlap, even if it is wider than its row.
        if (most > 1) rows.offset = -std::min(itemLength, tooLong / static_cast<float>(most - 1));
        number = static_cast<std::size_t>(mostRows);
    } else {
        number = static_cast<std::size_t>(std::min(mostRows, (count + most - 1) / most));
    }
    const int least = std::min(minimalElementsPerRow, most - 1);
    rows.lengths.assign(number, least);
    int rest = count - static_cast<int>(number) * least;
    if (rest < 0) rows.lengths.back() += rest;
    for (auto& length : rows.lengths) {
        const int more = std::clamp(rest, 0, most - length);
        length += more;
        rest -= more;
    }
    return rows;
}

void StackedGridLayout::SetLayout(int axis) {
    if (axis == 0) return;  // both axes are set in the second pass, when the height is known
    auto children = Engine::Layout::GetChildren(GetRect());
    if (children.empty()) return;
    if (reverseOrder) std::ranges::reverse(children);

    const auto size = GetRect().Size();
    const glm::vec2 room = size - glm::vec2(padding.Both(0), padding.Both(1));
    const auto middle = glm::vec2(padding.left - padding.right, padding.bottom - padding.top) / 2.0f +
                        (0.5f - GetRect().Pivot()) * size;
    const int along = primaryAxis == Axis::Horizontal ? 0 : 1;
    const int across = 1 - along;
    const auto cell = glm::max(cellSize, glm::vec2(1));
    const auto rows = CalculateStruct(static_cast<int>(children.size()), cell[along], room[along]);
    const int number = static_cast<int>(rows.lengths.size());
    glm::vec2 pitch = cell;
    pitch[along] += rows.offset;
    pitch[across] += CalculateSecondaryOffset(number, cell[across], room[across]);

    const auto extent = [&](int count, int direction) {
        return static_cast<float>(count - 1) * pitch[direction] + cell[direction];
    };
    const auto correction = [&](int count, int direction) {
        return RowCorrection(
            Engine::AlignmentShare(childAlignment, direction), room[direction], extent(count, direction));
    };
    auto child = children.begin();
    for (int row = 0; row < number; ++row) {
        const int length = rows.lengths[static_cast<std::size_t>(row)];
        for (int place = 0; place < length && child != children.end(); ++place, ++child) {
            glm::vec2 position;
            position[along] =
                (reverseAxis ? -1.0f : 1.0f) * Centred(place, length, pitch[along]) + correction(length, along);
            position[across] = Centred(row, number, pitch[across]) + correction(number, across);
            position.y = -position.y;
            auto& item = **child;
            item.SetAnchors(glm::vec2(0.5f), glm::vec2(0.5f));
            item.SetPivot(glm::vec2(0.5f));
            item.SetLocalPosition({position + middle, 0});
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
