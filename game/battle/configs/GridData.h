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

/// How many new stacks are announced while the share of occupied cells is at most `MaxOccupancy`.
struct StacksCountInfo {
    float MaxOccupancy = 0;
    int GeneratingStacksCount = 0;

    bool operator==(const StacksCountInfo&) const = default;
};
BOOST_DESCRIBE_STRUCT(StacksCountInfo, (), (MaxOccupancy, GeneratingStacksCount))

/// A kind of board: its shape, and the stacks that it adds by itself.
class GridData final : public Engine::Asset {
public:
    Engine::Ref<Engine::GameObject> GridTemplate() const { return gridTemplate; }
    const std::vector<PreinstallStackData>& PreinstallStacksData() const { return preinstallStacksData; }
    /// Cells that get a random stack at the beginning.
    const std::vector<Contexts::Game::CellPosition>& PrespawnRandomStacks() const { return prespawnRandomStacks; }
    /// Turns between a stack's announcement and its appearance. Below 1, no stacks are announced.
    int GeneratingTurnsIntreval() const { return generatingTurnsIntreval; }
    /// In ascending order of occupancy, since the first matching row applies.
    const std::vector<StacksCountInfo>& GeneratingStacksCount() const { return generatingStacksCount; }
    /// An announced stack appears only if more cells than this are free.
    int KeepEmptyCellsCount() const { return keepEmptyCellsCount; }
    /// Whether stacks merge right after the announced ones have appeared.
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
