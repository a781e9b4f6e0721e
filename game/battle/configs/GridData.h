#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/GameObject.h"
#include "game/battle/configs/StacksGeneratorConfig.h"
#include "game/battle/rules/CellPosition.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Configs {

/// A fixed stack that lies on the board from the beginning.
class PreinstallStackData {
public:
    const Contexts::Game::CellPosition& CellPosition() const { return cellPosition; }
    /// The top chip first.
    const std::vector<std::string>& Chips() const { return chips; }

private:
    Contexts::Game::CellPosition cellPosition;
    std::vector<std::string> chips;

    BOOST_DESCRIBE_CLASS(PreinstallStackData, (), (), (), (cellPosition, chips))
};

/// Up to this share of occupied cells, so many new stacks are announced.
struct StacksCountInfo {
    float MaxOccupancy = 0;
    int GeneratingStacksCount = 0;

    bool operator==(const StacksCountInfo&) const = default;
};
BOOST_DESCRIBE_STRUCT(StacksCountInfo, (), (MaxOccupancy, GeneratingStacksCount))

/// One kind of board: its shape, and the stacks that come onto it by themselves.
class GridData final : public Engine::Asset {
public:
    Engine::Ref<Engine::GameObject> GridTemplate() const { return gridTemplate; }
    const std::vector<PreinstallStackData>& PreinstallStacksData() const { return preinstallStacksData; }
    /// Cells that get a random stack in the beginning.
    const std::vector<Contexts::Game::CellPosition>& PrespawnRandomStacks() const { return prespawnRandomStacks; }
    /// Turns from a stack's announcement to its fall; below 1 none are announced.
    int GeneratingTurnsIntreval() const { return generatingTurnsIntreval; }
    /// The first row that applies wins, so they stand in ascending order.
    const std::vector<StacksCountInfo>& GeneratingStacksCount() const { return generatingStacksCount; }
    /// A stack falls only while more cells than this are free.
    int KeepEmptyCellsCount() const { return keepEmptyCellsCount; }
    /// Whether fallen stacks merge at once.
    bool AutoMerge() const { return autoMerge; }
    Engine::Ref<const Stacks::AStackGeneratorCreatorSO> StackGeneratorCreator() const { return stacksGenerator; }

private:
    Engine::Ref<Engine::GameObject> gridTemplate;
    std::vector<PreinstallStackData> preinstallStacksData;
    std::vector<Contexts::Game::CellPosition> prespawnRandomStacks;
    int generatingTurnsIntreval = 0;
    std::vector<StacksCountInfo> generatingStacksCount;
    int keepEmptyCellsCount = 1;
    bool autoMerge = true;
    Engine::Ref<Stacks::AStackGeneratorCreatorSO> stacksGenerator;

    BOOST_DESCRIBE_CLASS(
        GridData, (Engine::Asset), (), (),
        (gridTemplate, preinstallStacksData, prespawnRandomStacks, generatingTurnsIntreval, generatingStacksCount,
         keepEmptyCellsCount, autoMerge, stacksGenerator))
};

}  // namespace Configs
