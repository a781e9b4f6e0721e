#include "game/battle/board/Cell.h"

#include "engine/drawing/Camera.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Copy.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/Transform.h"
#include "framework/identity/IdentityExtensions.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/board/Chip.h"
#include "game/battle/configs/CommonDataProvider.h"

namespace Contexts::Game {

namespace Tweens = Engine::Tweens;

void Cell::Init(std::shared_ptr<CellData> cellData) {
    data = std::move(cellData);
    const auto name = data->Position.ToString();
    GetGameObject().SetName(name);
    Orvex::IdentityManagement::SetIdentity(*this, {"Cell", name, 0});
    counterOffset = firstLayerCountText->GetTransform().LocalPosition();
    showChipCounters = DataProviders::Get<DataProviders::CommonDataProvider>()->ShowChipCounters();
    UpdateCount();
}

void Cell::PushChips(const ChipViews& views) {
    for (const auto& chip : views) data->PushChips({chip->Id(), 1});
    chips.insert(chips.end(), views.begin(), views.end());
    UpdateCount();
}

ChipViews Cell::PopChips() {
    const auto count = data->PopChips().ChipsCount;
    const ChipViews popped(chips.rbegin(), chips.rbegin() + count);
    chips.resize(chips.size() - popped.size());
    UpdateCount();
    return popped;
}

void Cell::UpdateCount() {
    const int count = GetFirstLayerCount();
    auto& textObject = firstLayerCountText->GetGameObject();
    textObject.SetActive(showChipCounters && !IsFree());
    if (!textObject.IsActive()) return;
    firstLayerCountText->SetText(std::to_string(count));
    Engine::Tween::Kill(firstLayerCountText);
    Tweens::LocalPosition(firstLayerCountText, CounterPosition(), 0.3f).SetKey(firstLayerCountText);
}

glm::vec3 Cell::CounterPosition() const {
    return {counterOffset.x, GetFirstChip()->HeightAt(static_cast<int>(chips.size())), counterOffset.z};
}

void Cell::DropCounter(glm::vec3 startOffset) {
    const auto end = CounterPosition();
    Engine::Tween::Kill(firstLayerCountText);
    firstLayerCountText->GetTransform().SetLocalPosition(end + startOffset);
    Tweens::LocalPosition(firstLayerCountText, end, 0.12f).SetEase(Engine::Ease::InQuad).SetKey(firstLayerCountText);
}

void Cell::OnUpdate() {
    if (!showChipCounters) return Component::OnUpdate();
    firstLayerCountText->GetTransform().SetRotation(Engine::Camera::Main()->GetTransform().Rotation());
}

void Cell::SetHighlight(bool isActive) {
    if (isActive == isHighlighted) return;
    isHighlighted = isActive;
    light->SetActive(isActive);
    Engine::Tween::Kill(highlightRenderer);
    Tweens::To(
        highlightRenderer, [](const auto& renderer) { return renderer.GetColor().a; },
        [](auto& renderer, float alpha) { renderer.SetColor({1, 1, 1, alpha}); }, isActive ? 1.0f : 0.0f, 0.2f)
        .SetKey(highlightRenderer);
}

void Cell::SetMushroom(Engine::Ref<Chip> chipTemplate, const std::string& id) {
    if (mushroomChip && mushroomChip->Id() == id) return;
    ClearMushroomChip();
    mushroomChip = Engine::Copy(chipTemplate, mushroomRoot);
    mushroomChip->GetTransform().SetLocalPosition(glm::vec3(0));
    mushroomChip->GetTransform().SetLocalScale(1);
    mushroomChip->Init(id);
    mushroomChip->ShowPlainFace();
}

void Cell::ClearMushroomChip() {
    if (mushroomChip) Engine::Destroy(&mushroomChip->GetGameObject());
    mushroomChip = {};
}

}  // namespace Contexts::Game
