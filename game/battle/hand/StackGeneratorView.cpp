/*
 * Keeps a row of slots in step with the dealt hand. A new deal replaces all stack views, a removal
 * takes out a single one, and the local player's turn events switch the remaining ones on and off.
 * The slot number links the two containers: `placeholders` has an object for each slot, `stacks`
 * an entry only for filled ones.
 */
#include "game/battle/hand/StackGeneratorView.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/Copy.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/Transform.h"
#include "framework/events/EventRouter.h"
#include "framework/identity/IdentityExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/hand/StackView.h"
#include "game/battle/hand/StacksGeneratorController.h"

#include <algorithm>
#include <utility>

namespace Contexts::Game {

using Controllers::PlayerType;
using Orvex::EventRouting::EventRouter;

void StackGeneratorView::OnCreated() {
    auto& events = *EventRouter::Singleton();
    events.Subscribe<GameEvents::GeneratedStackRemovedEvent>(this, &StackGeneratorView::OnStackRemoved, disposables);
    events.Subscribe<GameEvents::StacksGeneratedEvent>(this, &StackGeneratorView::OnStacksGenerated, disposables);
    events.Subscribe<GameEvents::TurnStartedEvent>(this, &StackGeneratorView::OnTurnStarted, disposables);
    events.Subscribe<GameEvents::TurnEndedEvent>(this, &StackGeneratorView::OnTurnEnded, disposables);
}

void StackGeneratorView::OnStacksGenerated(const GameEvents::StacksGeneratedEvent& generated) {
    // Has to come before the placeholders are rebuilt, because Remove looks up the old hand's
    // slots in them.
    ClearStacks();
    const auto hand = ::Controllers::ControllersLocator::Singleton()->Get<Controllers::StacksGeneratorController>();
    GeneratePlaceholders(hand->GeneratingStacksCount());  // also for empty slots

    float delay = 0;
    for (const auto& [slot, stack] : generated.Stacks) {
        const auto placeholder = placeholders[static_cast<std::size_t>(slot)];
        Orvex::IdentityManagement::SetIdentity(*placeholder, {"GameHUD", "StackSlot", slot});
        const auto view = Engine::Copy(stackTemplate, placeholder);
        view->GetTransform().SetLocalPosition(localSpawnPosition);
        // A hand dealt after the local player's turn has ended starts disabled, until
        // SetStacksEnabled turns it on.
        view->Init(slot, stack, !playerTurnEnded);
        stacks[slot] = view;
        // The delay grows per stack, not per slot, so empty slots cause no pause. The third stack
        // starts at 0.2 and arrives at 0.5.
        Engine::Tweens::LocalPosition(view, glm::vec3(0), 0.3f).SetDelay(delay).SetKey(view);
        delay += 0.1f;
    }
}

void StackGeneratorView::ClearStacks() {
    // The map is emptied first, so it holds no entry for a view that is being destroyed.
    for (const auto& [slot, view] : std::exchange(stacks, {})) {
        Remove(slot, view);
    }
}

void StackGeneratorView::GeneratePlaceholders(int count) {
    if (static_cast<int>(placeholders.size()) == count) return;
    for (const auto& placeholder : std::exchange(placeholders, {})) Engine::Destroy(placeholder);

    // At least 1, so that a single slot doesn't divide by zero; its width of 0 puts it in the
    // centre.
    const auto gaps = static_cast<float>(std::max(count - 1, 1));
    // With the default spacing of 4.5 and maximum of 9, 3 slots lie at -4.5, 0 and 4.5. 5 slots
    // would need 18, so they are squeezed to steps of 2.25.
    const float width = count > 1 ? std::min(maxWidth, defaultSpacing * gaps) : 0;
    for (int i = 0; i < count; ++i) {
        const auto placeholder = Engine::GameObject::Create("StackSlot", &GetGameObject());
        const float offset = width * (static_cast<float>(i) / gaps - 0.5f);
        placeholder->GetTransform().SetLocalPosition(placeholdersAxis * offset);
        placeholders.push_back(placeholder);
    }
}

void StackGeneratorView::OnStackRemoved(const GameEvents::GeneratedStackRemovedEvent& removed) {
    // For a slot without a stack, extract returns an empty node and nothing happens.
    if (const auto entry = stacks.extract(removed.SlotIndex)) Remove(entry.key(), entry.mapped());
}

void StackGeneratorView::Remove(int slot, Engine::Ref<StackView> view) {
    // The placeholder outlives its stack, so its identity has to be withdrawn separately, even if
    // the view is already gone.
    Orvex::IdentityManagement::InvalidateIdentity(*placeholders[static_cast<std::size_t>(slot)]);
    if (view) view->DestroyView(false);
}

void StackGeneratorView::OnTurnStarted(const GameEvents::TurnStartedEvent& turn) {
    if (turn.CurrentTurn == PlayerType::LocalPlayer) SetStacksEnabled(true);
}

void StackGeneratorView::OnTurnEnded(const GameEvents::TurnEndedEvent& turn) {
    if (turn.CurrentTurn == PlayerType::LocalPlayer) SetStacksEnabled(false);
}

void StackGeneratorView::SetStacksEnabled(bool on) {
    // Remembered for stacks that are dealt later, since the loop reaches only the present ones.
    playerTurnEnded = !on;
    for (const auto& [slot, view] : stacks) {
        if (!view) continue;
        on ? view->Enable() : view->Disable();
    }
}

}  // namespace Contexts::Game
