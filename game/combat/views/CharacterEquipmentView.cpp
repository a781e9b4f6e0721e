/*
 * Switches each equipment slot on or off by its id and hides the plain piece under a worn one.
 */
#include "game/combat/views/CharacterEquipmentView.h"

#include "engine/drawing/MeshRenderer.h"

#include <algorithm>

namespace Contexts::Game {
namespace {

void SetPlainPieceVisible(const CharacterEquipmentSlot& slot, bool isVisible) {
    // Only the parent's renderer is switched, because deactivating the parent would hide the worn
    // child too.
    const auto* parent = slot.GetGameObject().Parent();
    if (const auto renderer = parent ? parent->GetComponent<Engine::MeshRenderer>() : nullptr)
        renderer->SetEnabled(isVisible);
}

}  // namespace

void CharacterEquipmentView::OnCreated() {
    localEquipmentSlots = GetGameObject().GetComponentsInChildren<CharacterEquipmentSlot>(true);
}

void CharacterEquipmentView::SetVisibleSlots(const std::vector<std::string>& ids) {
    // A separate pass, since slots may share a parent: otherwise a later unworn slot would show
    // the plain piece again.
    for (const auto& slot : localEquipmentSlots) SetPlainPieceVisible(*slot, true);
    for (const auto& slot : localEquipmentSlots) {
        const bool isWorn = std::ranges::find(ids, slot->EquipId()) != ids.end();
        slot->GetGameObject().SetActive(isWorn);
        if (isWorn) SetPlainPieceVisible(*slot, false);
    }
    if (defaultStaffSlot) defaultStaffSlot->GetGameObject().SetActive(!isStaffEquipped());
}

}  // namespace Contexts::Game
