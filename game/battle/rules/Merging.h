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

/// Fills `links` with the group of equal-topped cells around `start`, in the order of a depth-first search: every other
/// cell of the group by one link to the cell from which it was reached.
void GetMatchedLinksForCell(GridScheme& board, CellData& start, std::vector<StackLink>& links);

/// Everything that merges because of one cell, one move at a time:
///
///     merging.Begin(board, cell);
///     while (const auto move = merging.NextMove()) Pour(*move);
///
/// The caller makes each move itself, on data alone or with chips that fly; the board may change in between. Who waits
/// before a move asks `HasMove` first, and takes the move itself from the board as it is after the wait.
/// An object that is used again allocates nothing more.
class Merging {
public:
    void Begin(GridScheme& board, CellData& start);
    /// False when everything has come to rest.
    bool HasMove();
    /// The move after which the next call looks at the board again; none when everything has come to rest.
    std::optional<StackLink> NextMove();

private:
    StackLink ChooseMove() const;
    bool UncoversPartner(const CellData& root) const;

    GridScheme* board = nullptr;
    CellData* root = nullptr;
    std::vector<CellData*> waiting;  // cells to look at after `root`, the next one last
    std::size_t touched = 0;         // from here on `waiting` holds what the moves around `root` changed, in order
    std::vector<StackLink> links;    // of the cells around `root`
};

/// Moves the giver's first layer onto the receiver.
void Pour(const StackLink& move);

/// The cells whose first layer has grown to `consumingLayerCount`, in scan order. One pass of consuming takes one
/// layer from each.
void FindFullCells(GridScheme& board, int consumingLayerCount, std::vector<CellData*>& full);

}  // namespace Contexts::Game
