/*
 * Turns the group of equal top chips around a cell into single moves and, once that group is used
 * up, goes on with the cells that those moves changed. `HasMove` searches the board anew on each
 * call, `ChooseMove` picks from the links found, and `NextMove` notes both cells of its move for a
 * later look. The caller must therefore pour one move before asking for the next.
 */
#include "game/battle/rules/Merging.h"

#include <algorithm>

namespace Contexts::Game {
namespace {

void CollectLinks(GridScheme& board, CellData& cell, const CellData& start, std::vector<StackLink>& links) {
    for (auto* neighbor : board.GetNeighbors(cell)) {
        if (neighbor->IsFree() || neighbor->GetFirstChip() != cell.GetFirstChip() || neighbor == &start) continue;
        // `links` doubles as the set of visited cells, which ends the recursion on cycles. `start`
        // has no entry of its own, hence the separate test above.
        if (std::ranges::find(links, neighbor, &StackLink::FromCell) != links.end()) continue;
        links.push_back({neighbor, &cell});
        CollectLinks(board, *neighbor, start, links);
    }
}

}  // namespace

void GetMatchedLinksForCell(GridScheme& board, CellData& start, std::vector<StackLink>& links) {
    links.clear();
    CollectLinks(board, start, start, links);
}

void Merging::Begin(GridScheme& newBoard, CellData& start) {
    board = &newBoard;
    root = &start;
    pending.clear();
    firstChanged = 0;
}

bool Merging::HasMove() {
    while (root) {
        GetMatchedLinksForCell(*board, *root, links);
        if (!links.empty()) return true;
        // Next come the cells changed by the moves, in their order, each followed by everything that it sets off.
        std::reverse(pending.begin() + static_cast<std::ptrdiff_t>(firstChanged), pending.end());
        // After moves from cell 1 to 2 and from 3 to 2, `pending` has gained 1, 2, 3, 2; reversed,
        // it ends with 1, which is taken first. Once nothing is left, `root` stays null until the
        // next `Begin`.
        root = pending.empty() ? nullptr : pending.back();
        if (root) pending.pop_back();
        // The cells still waiting are already in their final order, so the next reversal must
        // start behind them.
        firstChanged = pending.size();
    }
    return false;
}

std::optional<StackLink> Merging::NextMove() {
    if (!HasMove()) return std::nullopt;
    const auto move = ChooseMove();
    pending.push_back(move.FromCell);
    pending.push_back(move.ToCell);
    return move;
}

StackLink Merging::ChooseMove() const {
    // The cell reached last is a leaf of the search: layers flow from the outside in, towards the root.
    const auto& last = links.back();
    // A single link joins the root to one neighbour, so it can go either way. The root gives its
    // layer away if that uncovers a match for another move.
    if (links.size() == 1 && UncoversMatch(*root)) return {last.ToCell, last.FromCell};
    return last;
}

bool Merging::UncoversMatch(const CellData& cell) const {
    const auto nextLayer = cell.GetNextLayerId();
    return !nextLayer.empty() && std::ranges::any_of(board->GetNeighbors(cell), [nextLayer](const CellData* neighbor) {
        return neighbor->GetFirstChip() == nextLayer;
    });
}

void Pour(const StackLink& move) { move.ToCell->PushChips(move.FromCell->PopChips()); }

void FindFullCells(GridScheme& board, int consumingLayerCount, std::vector<CellData*>& full) {
    for (auto& cell : board.Cells()) {
        if (!cell.IsFree() && cell.GetFirstLayerCount() >= consumingLayerCount) full.push_back(&cell);
    }
}

}  // namespace Contexts::Game
