#include "ui/kit/TiledLayout.h"

#include <algorithm>
#include <cmath>

namespace UI {

// The layout's length depends on its items, so they are arranged before the parents ask for it.
void TiledLayout::CalculateLayoutInput(int direction) {
    if (direction == 1) Arrange();
}
void TiledLayout::SetLayout(int direction) {
    if (direction == 1) Arrange();
}

void TiledLayout::Arrange() {
    const int main = MainAxis(), cross = 1 - main;
    auto& rect = GetRect();
    crossCells = std::max(1, crossCells);
    cellSize = std::max(1.0f, (rect.Size()[cross] - padding.Total(cross)) / static_cast<float>(crossCells));
    spaces.clear();
    firstMainAvailable = 0;
    ExpandSpaces(1);
    const auto children = Engine::Layout::GetChildren(rect);
    if (children.empty()) return;
    rect.SetPivot({0, 1});

    std::vector<GridArea> areas;
    for (const auto& child : children) areas.push_back(FindElementGridPosSize(child->SizeDelta()));
    for (std::size_t i = 0; i < children.size(); ++i) {
        auto& child = *children[i];
        const auto& area = areas[i];
        const auto size = child.SizeDelta();
        float areaLength = spacing * static_cast<float>(area.lines - 1);
        for (int line = 0; line < area.lines; ++line) areaLength += MainCellSize(area.line + line);
        glm::vec2 start;  // from the upper left corner, y pointing down
        start[main] = MainOffset(area.line) + Engine::AlignmentFactor(childAlignment, main) * (areaLength - size[main]);
        start[cross] =
            padding.Begin(cross) + cellSize * static_cast<float>(area.cell) +
            Engine::AlignmentFactor(childAlignment, cross) * (cellSize * static_cast<float>(area.cells) - size[cross]);
        child.SetAnchors({0, 1}, {0, 1});
        child.SetPivot(glm::vec2(0.5f));
        child.SetAnchoredPosition({start.x + size.x / 2, -start.y - size.y / 2});
    }
    const int lines = static_cast<int>(spaces.size());
    const float extent = MainOffset(lines) - spacing - padding.Begin(main) + padding.Total(main);
    rect.SetSize(main, std::max(extent, cellSize));
}

TiledLayout::GridArea TiledLayout::FindElementGridPosSize(glm::vec2 size) {
    const int main = MainAxis(), cross = 1 - main;
    const auto cellsFor = [&](float length) { return std::max(1, static_cast<int>(std::ceil(length / cellSize))); };
    GridArea area{
        .line = firstMainAvailable, .cell = 0, .lines = 1, .cells = std::min(crossCells, cellsFor(size[cross]))};
    if (expand && size[main] > cellSize * expandFactor) area.lines = cellsFor(size[main]);
    while (!IsFree(area)) {
        if (++area.cell + area.cells <= crossCells) continue;
        area.cell = 0;
        ++area.line;
    }
    for (int line = 0; line < area.lines; ++line) {
        auto& cells = spaces[static_cast<std::size_t>(area.line) + static_cast<std::size_t>(line)];
        std::fill_n(cells.begin() + area.cell, area.cells, size[main] / static_cast<float>(area.lines));
    }
    ExpandSpaces(area.line + area.lines + 1);
    if (allowBreakers && area.cells == crossCells) firstMainAvailable = area.line + 1;
    return area;
}

bool TiledLayout::IsFree(const GridArea& area) {
    ExpandSpaces(area.line + area.lines);
    for (int line = 0; line < area.lines; ++line) {
        const auto& cells = spaces[static_cast<std::size_t>(area.line) + static_cast<std::size_t>(line)];
        const auto first = cells.begin() + area.cell;
        if (std::any_of(first, first + area.cells, [](float taken) { return taken > 0; })) return false;
    }
    return true;
}

void TiledLayout::ExpandSpaces(int lines) {
    if (static_cast<int>(spaces.size()) < lines) {
        spaces.resize(static_cast<std::size_t>(lines), std::vector<float>(static_cast<std::size_t>(crossCells)));
    }
}

float TiledLayout::MainCellSize(int line) const { return std::ranges::max(spaces[static_cast<std::size_t>(line)]); }

float TiledLayout::MainOffset(int line) const {
    float offset = padding.Begin(MainAxis()) + spacing * static_cast<float>(line);
    for (int before = 0; before < line; ++before) offset += MainCellSize(before);
    return offset;
}

}  // namespace UI
