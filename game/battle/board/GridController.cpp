#include "game/battle/board/GridController.h"

#include "engine/frame/Log.h"
#include "engine/objects/Finally.h"
#include "engine/scene/Copy.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/Transform.h"
#include "engine/tasks/Waits.h"
#include "framework/identity/IdentityExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/board/Cell.h"
#include "game/battle/board/Chip.h"
#include "game/battle/board/ConsumeAnimation.h"
#include "game/battle/board/HexTilemap.h"
#include "game/battle/board/InputRotator.h"
#include "game/battle/board/SimpleChipCreator.h"
#include "game/battle/configs/ChipsDataProvider.h"
#include "game/battle/configs/CommonDataProvider.h"
#include "game/battle/configs/GridData.h"
#include "game/battle/events/Announce.h"
#include "game/battle/events/GridEvents.h"
#include "game/battle/rules/Merging.h"
#include "game/meta/ArenasController.h"

#include <algorithm>

#include <glm/geometric.hpp>

namespace Contexts::Game::Controllers {
namespace {

using Engine::Ref;
using Orvex::IdentityManagement::IdentityManager;

/// In milliseconds. The battle waits for chip animations, but never longer than this.
constexpr double MaxWait = 3000;

const Orvex::IdentityManagement::IdentityKey Pivot("Tilemap", "RotatePivot", 0);

}  // namespace

Engine::Task<> GridController::InitializeAsync() {
    commonDataProvider = DataProviders::Get<DataProviders::CommonDataProvider>();
    gridData = ::Controllers::Get<Kernel::Controllers::ArenasController>()->CurGrid();
    BuildBoard();
    co_return;
}

void GridController::BuildBoard() {
    const auto pivot = IdentityManager::Singleton()->GetIdentity(Pivot);
    const auto grid = Engine::Copy(gridData->GridTemplate(), &pivot->GetGameObject());
    tilemap = grid->GetComponentInChildren<HexTilemap>();

    std::vector<CellPosition> positions;
    std::ranges::copy_if(tilemap->Tiles(), std::back_inserter(positions), [this](const CellPosition& position) {
        return static_cast<bool>(tilemap->GetInstantiatedObject(position)->GetComponent<Cell>());
    });
    scheme = std::make_shared<GridScheme>(positions);
    for (auto& data : scheme->Cells()) {
        cells.push_back(tilemap->GetInstantiatedObject(data.Position)->GetComponent<Cell>());
        cells.back()->Init(std::shared_ptr<CellData>(scheme, &data));
    }
}

Ref<Cell> GridController::CellOf(const CellData& data) const {
    return cells[static_cast<std::size_t>(&data - scheme->Cells().data())];
}

Ref<Cell> GridController::GetCell(const CellPosition& position) const {
    const auto* data = scheme->Find(position);
    return data ? CellOf(*data) : Ref<Cell>();
}

GridController::Cells GridController::GetFreeCells() const {
    Cells freeCells;
    std::ranges::copy_if(cells, std::back_inserter(freeCells), [](const auto& cell) { return cell->IsFree(); });
    return freeCells;
}

GridController::Cells GridController::GetCellsByChipId(const std::string& id) const {
    Cells found;
    std::ranges::copy_if(cells, std::back_inserter(found), [&id](const auto& cell) {
        return !cell->IsFree() && cell->Data().GetFirstChip() == id;
    });
    return found;
}

Ref<Cell> GridController::GetNearestFreeCell(glm::vec3 worldPosition) const {
    const auto* cellBelow = scheme->Find(WorldToCell(worldPosition));
    if (!cellBelow) return {};
    Ref<Cell> nearest;
    float minDistance = INFINITY;
    for (const auto* data : scheme->GetNeighbors(*cellBelow)) {
        if (!data->IsFree()) continue;
        const auto cell = CellOf(*data);
        const float distance = glm::distance(cell->GetTransform().Position(), worldPosition);
        if (distance > minDistance) continue;
        minDistance = distance;
        nearest = cell;
    }
    return nearest;
}

std::vector<std::string> GridController::GetNeighborsFirstChipIds(Ref<Cell> cell) const {
    std::vector<std::string> ids;
    for (const auto* data : scheme->GetNeighbors(cell->Data())) {
        if (!data->IsFree()) ids.emplace_back(data->GetFirstChip());
    }
    return ids;
}

CellPosition GridController::WorldToCell(glm::vec3 worldPosition) const { return tilemap->WorldToCell(worldPosition); }

glm::vec3 GridController::CellToWorld(const CellPosition& position) const { return tilemap->CellToWorld(position); }

Ref<Cell> GridController::FindCellForStack(glm::vec3 worldPosition) const {
    const auto cell = GetCell(WorldToCell(worldPosition));
    if (cell && nextDropCell && nextDropCell->IsFree()) return nextDropCell;
    return cell && !cell->IsFree() ? GetNearestFreeCell(worldPosition) : cell;
}

bool GridController::TryPlaceStack(glm::vec3 worldPosition, StackInfo stack) {
    const auto cell = FindCellForStack(worldPosition);
    if (!cell) return false;
    nextDropCell = {};
    const auto views = AddStack(stack, *cell);
    const auto startOffset = cell->ChipsRoot()->GetTransform().InverseTransformPoint(worldPosition);
    dropTween = DropChips(views, startOffset, this);
    cell->DropCounter(startOffset);
    Announce(GameEvents::StackPushedToCellEvent{std::move(stack), cell});
    return true;
}

ChipViews GridController::AddStack(const StackInfo& stack, Cell& cell) {
    const auto views = Factory::SimpleChipCreator().CreateStack(stack, cell.ChipsRoot());
    cell.PushChips(views);
    cellsToCheck.emplace_back(&cell);
    return views;
}

Engine::Task<> GridController::PushStackToCell(StackInfo stack, Ref<Cell> cell, PushChipsAnimType animation) {
    const auto views = AddStack(stack, *cell);
    if (animation != PushChipsAnimType::None) {
        co_await Engine::EndsWithin(MaxWait, AnimateChips(animation, views, this).Ended());
    }
    Announce(GameEvents::StackPushedToCellEvent{stack, cell});
}

Engine::Task<> GridController::ClearChipsInCell(Ref<Cell> cell) {
    while (!cell->IsFree()) {
        const auto views = cell->PopChips();
        for (const auto& chip : views) {
            co_await Engine::EndsWithin(MaxWait, chip->Hide(false).Ended());
            Engine::Destroy(&chip->GetGameObject());
        }
    }
}

Engine::Task<GridController::Layers> GridController::StartProccess() {
    Layers consumed;
    if (isConditionsCheking) co_return consumed;
    isConditionsCheking = true;
    const Engine::Finally done([this] { isConditionsCheking = false; });

    const auto battle = ::Controllers::ControllersLocator::Singleton()->TryGet<GameController>();
    currentPlayer = battle ? battle->CurrentPlayer() : Ref<Player>();
    movesCount = 0;

    co_await dropTween.Ended();  // the last stack must have landed before its chips fly on
    while (!cellsToCheck.empty()) {
        const auto cell = cellsToCheck.front();
        cellsToCheck.pop_front();
        co_await ExecuteStacking(cell);
        if (!cellsToCheck.empty()) continue;
        const auto layers = co_await ExecuteConsuming();
        consumed.insert(consumed.end(), layers.begin(), layers.end());
    }
    co_return consumed;
}

Engine::Task<> GridController::ExecuteStacking(Ref<Cell> startCell) {
    if (!startCell) co_return;
    Merging merging;
    merging.Begin(*scheme, startCell->Data());
    while (merging.HasMove()) {
        co_await Engine::NextFrame();
        const auto move = merging.NextMove();  // chosen after the wait, which may have changed the board
        if (move) co_await MoveLayer(CellOf(*move->FromCell), CellOf(*move->ToCell));
    }
}

Engine::Task<> GridController::MoveLayer(Ref<Cell> giver, Ref<Cell> receiver) {
    const auto views = giver->PopChips();
    receiver->PushChips(views);
    const auto pour = MoveChipsView(views, receiver, movesCount++, this);  // first: no listener can stop the chips
    Announce(GameEvents::MoveChipsEvent{
        .ChipsCount = receiver->GetFirstLayerCount(),
        .FromChipsCount = static_cast<int>(views.size()),
        .ChipId = receiver->GetFirstChip()->Id(),
        .Player = currentPlayer,
    });
    const auto strike = ApplyMergeDamageAsync(receiver->GetFirstChip()->Id(), receiver->GetFirstLayerCount());
    co_await Engine::EndsWithin(MaxWait, Engine::WhenAll(pour.Ended(), strike));
}

Engine::Task<> GridController::ApplyMergeDamageAsync(std::string chipId, int chipsCount) {
    const auto chip = DataProviders::Get<DataProviders::ChipsDataProvider>()->GetChipData(chipId);
    if (!currentPlayer || !chip || IsBattleDecided())
        co_return;  // after the end, chips still pour but no longer strike
    co_await currentPlayer->CastImpactions(
        0, currentPlayer->StackDamageMul() * static_cast<float>(chipsCount), chip->StackImpactions());
}

Engine::Task<GridController::Layers> GridController::ExecuteConsuming() {
    std::vector<CellData*> full;
    FindFullCells(*scheme, commonDataProvider->GetConsumingLayerCount(), full);

    Layers layers;
    std::vector<Engine::AnyTask> animations;
    for (const auto* data : full) {
        const auto cell = CellOf(*data);
        const auto views = cell->PopChips();
        cellsToCheck.push_back(cell);
        layers.push_back({views.front()->Id(), static_cast<int>(views.size())});
        animations.push_back(Engine::EndsWithin(MaxWait, ConsumeChipsView(views, currentPlayer, this).Ended()));
    }
    co_await Engine::WhenAll(std::move(animations));
    co_return layers;
}

void GridController::SetRotatorActive(bool on) {
    using Orvex::IdentityManagement::TryGetIdentity;
    if (const auto rotator = TryGetIdentity<InputRotator>(*IdentityManager::Singleton(), Pivot)) {
        rotator->SetEnabled(on);
    } else {
        Engine::Log::Error("InputRotator not found " + Pivot.ToString());
    }
}

}  // namespace Contexts::Game::Controllers
