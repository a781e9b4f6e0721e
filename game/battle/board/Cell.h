#pragma once

#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/WorldGraphic.h"
#include "engine/scene/Component.h"
#include "game/battle/board/StackAnimations.h"
#include "game/battle/look/ChipsHighlight.h"
#include "game/battle/rules/CellData.h"

#include <memory>
#include <string>

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// A hexagonal cell of the board. Keeps its visible chips and its part of the board's data in step.
class Cell final : public Engine::Component {
public:
    /// Binds the component to the cell's data, and names its object after the cell's position.
    void Init(std::shared_ptr<CellData> cellData);

    const CellData& Data() const { return *data; }
    CellData& Data() { return *data; }
    /// Its chips, the top one last.
    const ChipViews& Chips() const { return chips; }
    Engine::Ref<Engine::GameObject> ChipsRoot() const { return chipsRoot; }

    bool IsFree() const { return chips.empty(); }
    /// The top chip. The cell must not be free.
    Engine::Ref<Chip> GetFirstChip() const { return chips.back(); }
    int GetFirstLayerCount() const { return data->GetFirstLayerCount(); }

    /// Adds chips, the last one on top. Doesn't move their scene objects.
    void PushChips(const ChipViews& views);
    /// Lets the chip counter fall with a dropped stack. `startOffset` is where it starts, relative to its place.
    void DropCounter(glm::vec3 startOffset);
    /// Removes the first layer and returns its chips, the top one first. Doesn't move their scene objects.
    ChipViews PopChips();

    /// Lights up the cell, to show that a dragged stack would land here.
    void SetHighlight(bool isActive);

    /// Announces a stack by a chip that peeks out of the ground.
    void SetMushroom(Engine::Ref<Chip> chipTemplate, const std::string& id);
    void ClearMushroomChip();

protected:
    void OnUpdate() override;

private:
    void UpdateCount();
    glm::vec3 CounterPosition() const;

    Engine::Ref<Engine::MeshRenderer> highlightRenderer;
    Engine::Ref<ChipsHighlight> light;
    Engine::Ref<Engine::GameObject> mushroomRoot;
    Engine::Ref<Engine::GameObject> chipsRoot;
    Engine::Ref<Engine::WorldText> firstLayerCountText;

    std::shared_ptr<CellData> data;
    ChipViews chips;
    Engine::Ref<Chip> mushroomChip;
    glm::vec3 counterOffset{0};  // position of the chip counter, apart from its height
    bool isHighlighted = false;
    bool showChipCounters = false;

    BOOST_DESCRIBE_CLASS(
        Cell, (Engine::Component), (), (), (highlightRenderer, light, mushroomRoot, chipsRoot, firstLayerCountText))
};

}  // namespace Contexts::Game
