#include "game/combat/views/CharacterEquipmentView.h"

#include "engine/drawing/MeshRenderer.h"

#include <algorithm>

namespace Contexts::Game {
namespace {

void ShowPlainPiece(const CharacterEquipmentSlot& slot, bool on) {
    const auto* above = slot.GetGameObject().Parent();
    if (const auto plain = above ? above->GetComponent<Engine::MeshRenderer>() : nullptr) plain->SetEnabled(on);
}

}  // namespace

void CharacterEquipmentView::OnCreated() {
    localEquipmentSlots = GetGameObject().GetComponentsInChildren<CharacterEquipmentSlot>(true);
}

void CharacterEquipmentView::SetVisibleSlots(const std::vector<std::string>& ids) {
    for (const auto& slot : localEquipmentSlots) ShowPlainPiece(*slot, true);
    for (const auto& slot : localEquipmentSlots) {
        const bool isWorn = std::ranges::find(ids, slot->EquipId()) != ids.end();
        slot->GetGameObject().SetActive(isWorn);
        if (isWorn) ShowPlainPiece(*slot, false);
    }
    if (defaultStaffSlot) defaultStaffSlot->GetGameObject().SetActive(!isStaffEquipped());
}

}  // namespace Contexts::Game
