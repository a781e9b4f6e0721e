#pragma once

#include "game/battle/rules/Merging.h"

#include <functional>

namespace Contexts::Game {

/// Settles a board of plain data as a battle does: cells merge one after another; when none is left, one pass consumes
/// full layers, which may open up new merges. Allocates nothing once its buffers have grown.
class BoardSettler {
public:
    explicit BoardSettler(int consumingLayerCount) : consumingLayerCount(consumingLayerCount) {}

    std::function<void(const StackLink&)> OnMove = [](const StackLink&) {};  ///< called before the chips move
    std::function<void(const CellData&, const Controllers::LayerInfo&)> OnConsumed = [](const auto&, const auto&) {};

    void Settle(GridScheme& board, std::initializer_list<CellData*> cells) {
        queue.assign(cells);
        while (!queue.empty()) {
            for (auto* cell : queue) {
                merging.Begin(board, *cell);
                while (const auto move = merging.NextMove()) {
                    OnMove(*move);
                    Pour(*move);
                }
            }
            queue.clear();
            FindFullCells(board, consumingLayerCount, queue);
            for (auto* cell : queue) OnConsumed(*cell, cell->PopChips());
        }
    }

private:
    int consumingLayerCount;
    Merging merging;
    std::vector<CellData*> queue;
};

}  // namespace Contexts::Game
