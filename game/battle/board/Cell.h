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

/// A hexagon of the board: shows what its part of the board's data says, chip by chip.
class Cell final : public Engine::Component {
public:
    /// Shows this cell, and takes its place as a name.
    void Init(std::shared_ptr<CellData> cellData);

    const CellData& Data() const { return *data; }
    CellData& Data() { return *data; }
    /// Its chips, the top one last.
    const ChipViews& Chips() const { return chips; }
    Engine::Ref<Engine::GameObject> ChipsRoot() const { return chipsRoot; }

    bool IsFree() const { return chips.empty(); }
    /// The top one; the cell must not be free.
    Engine::Ref<Chip> GetFirstChip() const { return chips.back(); }
    int GetFirstLayerCount() const { return data->GetFirstLayerCount(); }

    /// The last one ends on top. They stay where they are in the scene.
    void PushChips(const ChipViews& views);
    /// The number comes down with a stack that falls from there, a place in the cell.
    void LetCountFall(glm::vec3 from);
    /// Takes the first layer off, the top chip first. They stay where they are in the scene.
    ChipViews PopChips();

    /// Lights it up: a held stack would land here.
    void SetHighlight(bool isActive);

    /// Announces a stack by a chip that looks out of the ground.
    void SetMushroom(Engine::Ref<Chip> chipTemplate, const std::string& id);
    void ClearMushroomChip();

protected:
    void OnUpdate() override;

private:
    void UpdateCount();
    glm::vec3 PlaceOfCount() const;

    Engine::Ref<Engine::MeshRenderer> highlightRenderer;
    Engine::Ref<ChipsHighlight> light;
    Engine::Ref<Engine::GameObject> mushroomRoot;
    Engine::Ref<Engine::GameObject> chipsRoot;
    Engine::Ref<Engine::WorldText> firstLayerCountText;

    std::shared_ptr<CellData> data;
    ChipViews chips;
    Engine::Ref<Chip> mushroomChip;
    glm::vec3 besideStack{0};  // where the number stands, but for its height
    bool isHighlighted = false;
    bool showChipCounters = false;

    BOOST_DESCRIBE_CLASS(
        Cell, (Engine::Component), (), (), (highlightRenderer, light, mushroomRoot, chipsRoot, firstLayerCountText))
};

}  // namespace Contexts::Game
