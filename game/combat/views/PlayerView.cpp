/*
 * Switches the active figure of a player and keeps the status visuals that hang on this object,
 * one for each key. The figure's caster and win/lose animator are replaced together, so both
 * belong to the same figure.
 */
#include "game/combat/views/PlayerView.h"

#include "engine/frame/Log.h"
#include "engine/scene/Copy.h"
#include "engine/values/Format.h"
#include "game/combat/views/AnimatorIntParamSetter.h"

namespace Contexts::Game {

void PlayerView::SetCharacter(Configs::CharacterVariant newCharId) {
    // Stored before the lookup, so `CharId` reports the request even when the checks below fail
    // and the previous figure stays active.
    charId = newCharId;
    const auto* found = characters.TryGet(charId);
    const auto character = found ? *found : Engine::Ref<Engine::GameObject>();
    const std::string name = character ? character->Name() : "";
    const auto caster = character ? character->GetComponent<CharacterAbilityCaster>() : nullptr;
    const auto animator = character ? character->GetComponent<WinLoseCharacterAnimator>() : nullptr;
    if (!caster || !animator) {
        Engine::Log::Error(Engine::Format("Character not found or invalid `{0}` {1}", charId, name));
        return;
    }
    // Hiding the old figure comes before showing the new one: if the same character is set again,
    // it ends up active.
    if (abilityCaster) abilityCaster->GetGameObject().SetActive(false);
    character->SetActive(true);
    abilityCaster = caster;
    winLoseAnimator = animator;
    if (moveWithPlayerView) GetGameObject().SetParent(character);
    Engine::Log::Message(Engine::Format("SetCharacter `{0}` {1}", charId, name));
}

void PlayerView::AddStatusVisual(const void* key, Engine::Ref<StatusVisual> statusTemplate, int visualsIndex) {
    if (!key || !statusTemplate) return;
    RemoveStatusVisual(key);
    const auto visual = Engine::Copy(statusTemplate, &GetGameObject());
    // The variant is set before `Activate`, so that it is in place when the start trigger fires.
    if (const auto variant = visual->GetComponent<AnimatorIntParamSetter>()) variant->SetParam(visualsIndex);
    visual->Activate();
    statusVisuals[key] = visual;
}

void PlayerView::RemoveStatusVisual(const void* key) {
    // The entry is dropped at once, while the visual lives on until its fade-out ends. A
    // replacement under the same key can therefore overlap with the old visual. An unknown key
    // yields an empty node and does nothing.
    const auto removed = statusVisuals.extract(key);
    if (removed && removed.mapped()) removed.mapped()->Deactivate();
}

}  // namespace Contexts::Game
