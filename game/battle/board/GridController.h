#pragma once

#include "engine/motion/Tweens.h"
#include "engine/objects/Object.h"
#include "engine/tasks/Task.h"
#include "game/app/IController.h"
#include "game/battle/board/StackAnimations.h"
#include "game/battle/rules/GridScheme.h"
#include "game/battle/rules/StackInfo.h"

#include <deque>
#include <memory>
#include <string>
#include <vector>

#include <glm/vec3.hpp>

namespace Configs {
class GridData;
}
namespace DataProviders {
class CommonDataProvider;
}

namespace Contexts::Game {
class HexTilemap;
class Player;
}  // namespace Contexts::Game

namespace Contexts::Game::Controllers {

/// The board of a battle: its cells, the stacks on them, and the passes in which they merge and are consumed.
///
/// The rules themselves are in `game/battle/rules`; this class plays them out with visible chips.
class GridController final : public Engine::Object, public ::Controllers::IController {
public:
    using Cells = std::vector<Engine::Ref<Cell>>;
    using Layers = std::vector<LayerInfo>;

    Engine::Task<> InitializeAsync() override;

    // The board. Lists of cells are in scan order: x fastest, then y.
    const Cells& GetCells() const { return cells; }
    /// Null if the board has no cell there.
    Engine::Ref<Cell> GetCell(const CellPosition& position) const;
    Cells GetFreeCells() const;
    /// The cells with this chip on top.
    Cells GetCellsByChipId(const std::string& id) const;
    /// Returns the nearest free neighbour of the cell below this point, or null.
    Engine::Ref<Cell> GetNearestFreeCell(glm::vec3 worldPosition) const;
    /// The top chips of the occupied neighbours.
    std::vector<std::string> GetNeighborsFirstChipIds(Engine::Ref<Cell> cell) const;
    CellPosition WorldToCell(glm::vec3 worldPosition) const;
    glm::vec3 CellToWorld(const CellPosition& position) const;
    /// The board as plain data. Bots try out their moves on a copy.
    const GridScheme& Scheme() const { return *scheme; }

    // Stacks on the board.
    /// Returns the cell that would take a stack held at this point: the cell below it, or else its nearest free
    /// neighbour. Null if there is none.
    Engine::Ref<Cell> FindCellForStack(glm::vec3 worldPosition) const;
    /// Drops a stack at this point. Returns false if no cell can take it. The last drop of a turn runs the battle
    /// through its next stages before this returns.
    bool TryPlaceStack(glm::vec3 worldPosition, StackInfo stack);
    /// Makes the player's next stack land on this cell, if it is free, wherever over the board it is dropped.
    void SetNextDropCell(const CellPosition& position) { nextDropCell = GetCell(position); }
    /// Puts a stack on a free cell at once; the next pass merges it. The task ends with the stack's animation.
    Engine::Task<> PushStackToCell(StackInfo stack, Engine::Ref<Cell> cell, PushChipsAnimType animation);
    /// Removes the chips of a cell, one after another.
    Engine::Task<> ClearChipsInCell(Engine::Ref<Cell> cell);

    /// Runs a pass: merges and consumes until nothing moves any more. Returns the consumed layers. While a pass is
    /// running, another call returns none at once and leaves everything to that pass.
    Engine::Task<Layers> StartProccess();

    /// Sets whether the player can turn the board.
    void SetRotatorActive(bool on);

private:
    void BuildBoard();
    Engine::Ref<Cell> CellOf(const CellData& data) const;
    ChipViews AddStack(const StackInfo& stack, Cell& cell);

    Engine::Task<> ExecuteStacking(Engine::Ref<Cell> startCell);
    Engine::Task<> MoveLayer(Engine::Ref<Cell> giver, Engine::Ref<Cell> receiver);
    /// Lets a merge hit the rival, in proportion to the size of the merged layer.
    Engine::Task<> ApplyMergeDamageAsync(std::string chipId, int chipsCount);
    Engine::Task<Layers> ExecuteConsuming();

    Engine::Ref<DataProviders::CommonDataProvider> commonDataProvider;
    Engine::Ref<const Configs::GridData> gridData;
    Engine::Ref<HexTilemap> tilemap;
    std::shared_ptr<GridScheme> scheme;  // the board's data; each cell shares its own part
    Cells cells;                         // in the scheme's order
    std::deque<Engine::Ref<Cell>> cellsToCheck;
    Engine::Ref<Cell> nextDropCell;  // null unless a tutorial has chosen it
    // State of the running pass.
    bool isConditionsCheking = false;
    Engine::Ref<Player> currentPlayer;  // the current player: strikes with each merge and collects the consumed layers
    int movesCount = 0;
    Engine::Tween dropTween;  // of the last dropped stack
};

}  // namespace Contexts::Game::Controllers
