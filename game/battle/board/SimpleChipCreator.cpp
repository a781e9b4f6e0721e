/*
 * Copies chips from the catalogue's templates and piles them up under a parent object, each placed
 * according to the chips already created.
 */
#include "game/battle/board/SimpleChipCreator.h"

#include "engine/frame/Log.h"
#include "engine/scene/Copy.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/Transform.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/board/Chip.h"
#include "game/battle/configs/ChipsDataProvider.h"

namespace Factory {

using Contexts::Game::Chip;

Engine::Ref<Chip> SimpleChipCreator::Create(
    const std::string& id, Engine::Ref<Engine::GameObject> parent, float yPosition) const {
    const auto chips = DataProviders::Get<DataProviders::ChipsDataProvider>();
    const auto chipTemplate = chips->GetChipTemplate(id);
    if (!chipTemplate) {
        Engine::Log::Error("Chip `" + id + "` is not in the catalogue");
        return {};
    }
    const auto chip = Engine::Copy(chipTemplate, parent);
    auto& transform = chip->GetTransform();
    // The copy's local transform is set in full, so nothing of the template's own placement
    // carries over.
    transform.SetLocalPosition({0, yPosition, 0});
    transform.SetLocalRotation(glm::identity<glm::quat>());
    transform.SetLocalScale(1);
    chip->Init(id);
    return chip;
}

Contexts::Game::ChipViews SimpleChipCreator::CreateStack(
    const Contexts::Game::Controllers::StackInfo& stack, Engine::Ref<Engine::GameObject> parent) const {
    Contexts::Game::ChipViews chips;
    for (const auto& id : stack.Unroll()) {
        // The index is the number of chips created so far, not the position in the stack. A chip
        // that can't be created is therefore left out without a gap, and the result may be shorter
        // than the stack.
        const float height = chips.empty() ? 0 : chips.back()->HeightAt(static_cast<int>(chips.size()));
        if (const auto chip = Create(id, parent, height)) chips.push_back(chip);
    }
    return chips;
}

}  // namespace Factory
