#include "tutorials/actions/BattleActions.h"

#include "engine/frame/Time.h"
#include "game/battle/GameController.h"
#include "game/battle/board/GridController.h"
#include "game/battle/board/GridSpawnController.h"
#include "game/battle/hand/StacksGeneratorController.h"
#include "tutorials/FindController.h"

namespace Tutorials::Game {

using Contexts::Game::Controllers::GameController;
using Contexts::Game::Controllers::GridController;
using Contexts::Game::Controllers::GridSpawnController;
using Contexts::Game::Controllers::StackInfo;
using Contexts::Game::Controllers::StacksGeneratorController;

namespace {

std::vector<StackInfo> ToStackInfos(const std::vector<ChipsList>& stacks) {
    std::vector<StackInfo> infos;
    for (const auto& stack : stacks) infos.push_back(StackInfo::FromChips(stack.Chips));
    return infos;
}

}  // namespace

void SetNextGridStacks::Enter() {
    if (const auto spawns = FindController<GridSpawnController>(*this)) spawns->SetNextStacks(ToStackInfos(stacks));
    Finish();
}

void SetNextHandStacks::Enter() {
    if (const auto hand = FindController<StacksGeneratorController>(*this)) hand->SetNextStacks(ToStackInfos(stacks));
    Finish();
}

void SetNextDropCell::Enter() {
    if (const auto grid = FindController<GridController>(*this)) grid->SetNextDropCell(cell);
    Finish();
}

void SetStacksGenerator::Enter() {
    const auto spawns = FindController<GridSpawnController>(*this);
    const auto hand = spawns ? FindController<StacksGeneratorController>(*this) : nullptr;
    if (hand) {
        const Configs::Stacks::ChipWeights weights(chipWeights.begin(), chipWeights.end());
        spawns->SetStacksGenerator(stackGenerator, weights);
        hand->SetStacksGenerator(stackGenerator, weights);
    }
    Finish();
}

void SetGeneratingStacksCount::Enter() {
    if (const auto spawns = FindController<GridSpawnController>(*this)) {
        spawns->SetGeneratingStacksCount(generatingStacksCount);
    }
    Finish();
}

void SetGridRotatorActive::Enter() {
    if (const auto grid = FindController<GridController>(*this)) grid->SetRotatorActive(isActive);
    Finish();
}

void SetSinglePlayerMode::Enter() {
    if (const auto game = FindController<GameController>(*this)) game->SetSinglePlayerMode(isSinglePlayerMode);
    Finish();
}

void SetTimeScale::Enter() {
    Engine::Time::SetScale(timeScale);
    Finish();
}

}  // namespace Tutorials::Game
