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
    auto& own = GetRect();
    crossCells = std::max(1, crossCells);
    cellSize = std::max(1.0f, (own.Size()[cross] - padding.Both(cross)) / static_cast<float>(crossCells));
    spaces.clear();
    firstMainAvailable = 0;
    ExpandSpaces(1);
    const auto children = Engine::Layout::GetChildren(own);
    if (children.empty()) return;
    own.SetPivot({0, 1});

    std::vector<Place> places;
    for (const auto& child : children) places.push_back(FindElementGridPosSize(child->SizeDelta()));
    for (std::size_t i = 0; i < children.size(); ++i) {
        auto& child = *children[i];
        const auto& place = places[i];
        const auto size = child.SizeDelta();
        float room = spacing * static_cast<float>(place.lines - 1);
        for (int line = 0; line < place.lines; ++line) room += MainCellSize(place.line + line);
        glm::vec2 start;  // from the upper left corner, y pointing down
        start[main] = MainOffset(place.line) + Engine::AlignmentShare(childAlignment, main) * (room - size[main]);
        start[cross] =
            padding.Begin(cross) + cellSize * static_cast<float>(place.cell) +
            Engine::AlignmentShare(childAlignment, cross) * (cellSize * static_cast<float>(place.cells) - size[cross]);
        child.SetAnchors({0, 1}, {0, 1});
        child.SetPivot(glm::vec2(0.5f));
        child.SetAnchoredPosition({start.x + size.x / 2, -start.y - size.y / 2});
    }
    const int lines = static_cast<int>(spaces.size());
    const float extent = MainOffset(lines) - spacing - padding.Begin(main) + padding.Both(main);
    own.SetSize(main, std::max(extent, cellSize));
}

TiledLayout::Place TiledLayout::FindElementGridPosSize(glm::vec2 size) {
    const int main = MainAxis(), cross = 1 - main;
    const auto cellsFor = [&](float length) { return std::max(1, static_cast<int>(std::ceil(length / cellSize))); };
    Place place{
        .line = firstMainAvailable, .cell = 0, .lines = 1, .cells = std::min(crossCells, cellsFor(size[cross]))};
    if (expand && size[main] > cellSize * expandFactor) place.lines = cellsFor(size[main]);
    while (!IsFree(place)) {
        if (++place.cell + place.cells <= crossCells) continue;
        place.cell = 0;
        ++place.line;
    }
    for (int line = 0; line < place.lines; ++line) {
        auto& cells = spaces[static_cast<std::size_t>(place.line) + static_cast<std::size_t>(line)];
        std::fill_n(cells.begin() + place.cell, place.cells, size[main] / static_cast<float>(place.lines));
    }
    ExpandSpaces(place.line + place.lines + 1);
    if (allowBreakers && place.cells == crossCells) firstMainAvailable = place.line + 1;
    return place;
}

bool TiledLayout::IsFree(const Place& place) {
    ExpandSpaces(place.line + place.lines);
    for (int line = 0; line < place.lines; ++line) {
        const auto& cells = spaces[static_cast<std::size_t>(place.line) + static_cast<std::size_t>(line)];
        const auto first = cells.begin() + place.cell;
        if (std::any_of(first, first + place.cells, [](float taken) { return taken > 0; })) return false;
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
