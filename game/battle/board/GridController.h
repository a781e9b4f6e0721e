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
/// What the rules are stands in `game/battle/rules`; here they are played out with chips that are seen.
class GridController final : public Engine::Object, public ::Controllers::IController {
public:
    using Cells = std::vector<Engine::Ref<Cell>>;
    using Layers = std::vector<LayerInfo>;

    Engine::Task<> InitializeAsync() override;

    // The board. All lists are in scan order: x fastest, then y.
    const Cells& GetCells() const { return cells; }
    /// None when there is no cell.
    Engine::Ref<Cell> GetCell(const CellPosition& position) const;
    Cells GetFreeCells() const;
    /// The cells on whose top such a chip lies.
    Cells GetCellsByChipId(const std::string& id) const;
    /// The nearest free one beside the cell under that point.
    Engine::Ref<Cell> GetNearestFreeCell(glm::vec3 worldPosition) const;
    /// The top chips of the occupied cells beside it.
    std::vector<std::string> GetNeighborsFirstChipIds(Engine::Ref<Cell> cell) const;
    CellPosition WorldToCell(glm::vec3 worldPosition) const;
    glm::vec3 CellToWorld(const CellPosition& position) const;
    /// The board as plain data; a copy of it is a board on which to try moves.
    const GridScheme& Scheme() const { return *scheme; }

    // Stacks come and go.
    /// Where a stack held at this point would go: the cell below it, or the nearest free one beside that.
    Engine::Ref<Cell> FindCellForStack(glm::vec3 worldPosition) const;
    /// Drops a stack there; false when no cell can take it. A turn's last stack runs the battle on through the turns
    /// that follow before this returns.
    bool TryPlaceStack(glm::vec3 worldPosition, StackInfo stack);
    /// The next stack that the player drops lands there, wherever over the board it is let go.
    void SetNextDropCell(const CellPosition& position) { nextDropCell = GetCell(position); }
    /// Puts a stack on a free cell at once, to be merged in the next pass. Ends when it has appeared.
    Engine::Task<> PushStackToCell(StackInfo stack, Engine::Ref<Cell> cell, PushChipsAnimType animation);
    /// Lets a cell's chips vanish one after another.
    Engine::Task<> ClearChipsInCell(Engine::Ref<Cell> cell);

    /// Merges and consumes until nothing moves any more; tells what was consumed. While a pass runs, another one ends
    /// at once and leaves everything to it.
    Engine::Task<Layers> StartProccess();

    /// Whether the player may turn the board.
    void SetRotatorActive(bool on);

private:
    void BuildBoard();
    Engine::Ref<Cell> CellOf(const CellData& data) const;
    ChipViews AddStack(const StackInfo& stack, Cell& cell);

    Engine::Task<> ExecuteStacking(Engine::Ref<Cell> started);
    Engine::Task<> MoveLayer(Engine::Ref<Cell> giver, Engine::Ref<Cell> receiver);
    /// Whoever merges chips hits the rival, the harder the larger their layer has become.
    Engine::Task<> StrikeAsync(std::string chipId, int chipsCount);
    Engine::Task<Layers> ExecuteConsuming();

    Engine::Ref<DataProviders::CommonDataProvider> commonDataProvider;
    Engine::Ref<const Configs::GridData> gridData;
    Engine::Ref<HexTilemap> tilemap;
    std::shared_ptr<GridScheme> scheme;  // what lies where; each cell shows its own part
    Cells cells;                         // in the scheme's order
    std::deque<Engine::Ref<Cell>> cellsToCheck;
    Engine::Ref<Cell> nextDropCell;  // if chosen beforehand
    // The pass that runs.
    bool isConditionsCheking = false;
    Engine::Ref<Player> striker;  // whose turn it is: its merges strike, and it gets what is consumed
    int movesCount = 0;
    Engine::Tween fall;  // of the stack that was dropped last
};

}  // namespace Contexts::Game::Controllers
