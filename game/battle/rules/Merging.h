#pragma once

#include "game/battle/rules/GridScheme.h"

#include <optional>
#include <vector>

namespace Contexts::Game {

/// Two adjacent cells with the same first chip; `FromCell` was reached as a neighbour of `ToCell`.
struct StackLink {
    CellData* FromCell = nullptr;
    CellData* ToCell = nullptr;
};

/// Finds the group of connected cells with the same top chip as `start`, by a depth-first search. `links` gets one
/// entry for each other cell of the group, with the cell from which it was reached.
void GetMatchedLinksForCell(GridScheme& board, CellData& start, std::vector<StackLink>& links);

/// Finds everything that merges because of one cell, one move at a time:
///
///     merging.Begin(board, cell);
///     while (const auto move = merging.NextMove()) Pour(*move);
///
/// The caller makes each move itself, on plain data or with animated chips; the board may change in between. To wait
/// before a move, call `HasMove`, wait, then call `NextMove`, which looks at the board anew. An instance that is used
/// again allocates nothing more.
class Merging {
public:
    void Begin(GridScheme& board, CellData& start);
    /// Returns false once there is nothing left to merge.
    bool HasMove();
    /// Returns the next move, which the caller makes before the next call. Empty once there is nothing left to merge.
    std::optional<StackLink> NextMove();

private:
    StackLink ChooseMove() const;
    bool UncoversMatch(const CellData& cell) const;

    GridScheme* board = nullptr;
    CellData* root = nullptr;
    std::vector<CellData*> pending;  // cells to look at after `root`, the next one last
    std::size_t firstChanged = 0;    // start of the cells in `pending` that the moves around `root` changed, in order
    std::vector<StackLink> links;    // of the group around `root`
};

/// Moves the first layer of `FromCell` onto `ToCell`.
void Pour(const StackLink& move);

/// Appends the cells whose first layer has at least `consumingLayerCount` chips to `full`, in scan order. One pass of
/// consuming takes one layer from each.
void FindFullCells(GridScheme& board, int consumingLayerCount, std::vector<CellData*>& full);

}  // namespace Contexts::Game
