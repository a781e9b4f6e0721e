/*
 * Lets the player drag one stack of chips from its slot to the board, and hands it to the grid
 * controller when it is let go. Init builds the chips and has to run before any input arrives. A
 * drag starts in OnDragBegin, follows the pointer in OnDrag, updates the lit cell in OnUpdate and
 * ends in OnDragEnd, with isDragging telling these steps whether it is still on. Placing,
 * cancelling and destroying all end it through FinishDrag, so the highlight and the end event are
 * handled in one place.
 */
#include "game/battle/hand/StackView.h"

#include "engine/drawing/Camera.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/Transform.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/board/Cell.h"
#include "game/battle/board/Chip.h"
#include "game/battle/board/GridController.h"
#include "game/battle/board/SimpleChipCreator.h"
#include "game/battle/configs/CommonDataProvider.h"
#include "game/battle/events/Announce.h"
#include "game/battle/events/HandEvents.h"
#include "game/battle/events/ResultEvents.h"
#include "game/battle/events/TurnEvents.h"

#include <utility>

namespace Contexts::Game {

using Orvex::EventRouting::EventRouter;
namespace Tweens = Engine::Tweens;

void StackView::Init(int slot, const Controllers::StackInfo& stack, bool enable) {
    gridController = ::Controllers::Get<Controllers::GridController>();
    slotIndex = slot;
    stackInfo = stack;
    isEnabled = enable;
    auto& router = *EventRouter::Singleton();
    router.Subscribe<GameEvents::TurnTimerOverEvent>(this, &StackView::CancelDrag, disposables);
    // The back key opens this window even during a drag, and the window hides where the stack would land.
    router.Subscribe<GameEvents::ShowGiveUpConfirmationEvent>(this, &StackView::CancelDrag, disposables);

    // The last chip is the top one, so its height for the full count is the height of the stack;
    // without chips it is 0. The box is centred at half of that and spans the stack: a height of 2
    // gives a centre at 1 and a range from 0 to 2.
    const auto chips = Factory::SimpleChipCreator().CreateStack(stack, chipsRoot);
    const float height = chips.empty() ? 0 : chips.back()->HeightAt(static_cast<int>(chips.size()));
    collider->SetBox({0, height / 2, 0}, {4, height, 4});
    ShowCount(height);

    constexpr float Distance = 10;
    const auto towardsCamera = Engine::Camera::Main()->GetTransform().TransformDirection({0, 0, 1});
    // Kept in a field because AnimateChipsFrom later needs the same resting place for the chips.
    chipsOffset = chipsRoot->GetTransform().InverseTransformDirection(towardsCamera) * Distance;
    chipsRoot->GetTransform().SetLocalPosition(chipsOffset);
}

void StackView::ShowCount(float height) {
    const auto common = DataProviders::Get<DataProviders::CommonDataProvider>();
    // The check for layers also guards the call to front() below, which needs at least one.
    const bool isShown = common->ShowChipCounters() && !stackInfo.Layers.empty();
    firstLayerCountText->GetGameObject().SetActive(isShown);
    if (!isShown) return;
    firstLayerCountText->SetText(std::to_string(stackInfo.Layers.front().ChipsCount));
    auto& transform = firstLayerCountText->GetTransform();
    transform.SetLocalPosition({transform.LocalPosition().x, height, transform.LocalPosition().z});
    transform.SetRotation(Engine::Camera::Main()->GetTransform().Rotation());
}

// A drag under way ends here with the stack sliding home. Clearing isEnabled then blocks new
// presses and drags through CanBeDragged.
void StackView::Disable() {
    CancelDrag();
    isEnabled = false;
}

void StackView::DestroyView(bool force) {
    FinishDrag();
    // A second plain call changes nothing, while a forced one still cuts the shrinking short. From
    // here on CanBeDragged is false.
    const bool isShrinking = std::exchange(isDestroying, true);
    if (force) return Engine::Destroy(&GetGameObject());
    if (isShrinking) return;

    // The slot is needed for the next stack while this one shrinks.
    GetGameObject().SetParent(GetGameObject().Parent()->Parent(), true);
    // Kill must come before the new tween, which has the same key. A slide back still running
    // would otherwise move the stack while it shrinks.
    Engine::Tween::Kill(this);
    Tweens::Scale(this, 0, 0.25f).SetKey(this).OnComplete([this] { Engine::Destroy(&GetGameObject()); });
}

void StackView::OnPress(const Engine::PointerEvent&) {
    if (CanBeDragged()) Tweens::Scale(chipsRoot, 1.1f, 0.06f).SetKey(this);
}
// During a drag, OnDragEnd decides what happens to the stack. Otherwise the chips return to normal
// size even if the stack was disabled while pressed, and a plain tap is announced as a revert.
void StackView::OnRelease(const Engine::PointerEvent& event) {
    if (isDragging) return;
    Tweens::Scale(chipsRoot, 1, 0.1f).SetKey(this);
    if (CanBeDragged() && !event.isCancelled) Announce(GameEvents::GeneratedStackRevertEvent());
}

void StackView::OnDragBegin(const Engine::PointerEvent& event) {
    if (!CanBeDragged()) return;
    // A slide back from an earlier drag would otherwise keep pulling the stack away from the
    // pointer.
    Engine::Tween::Kill(this);
    isDragging = true;
    Announce(GameEvents::StackDragStartedEvent());
    // Has to be read before FollowPointer moves the stack, as the chips start their flight from
    // here.
    const auto from = GetTransform().Position();
    FollowPointer(event);
    AnimateChipsFrom(from);
}

void StackView::AnimateChipsFrom(glm::vec3 from) {
    constexpr float Seconds = 0.12f;
    auto& transform = chipsRoot->GetTransform();
    // The stack is already at the pointer, so the old place is converted into its new local space.
    // With no rotation and a scale of 1, a jump from x = 0 to x = 5 starts the chips at -5 from
    // their resting place.
    transform.SetLocalPosition(chipsOffset + GetTransform().InverseTransformPoint(from));
    Tweens::LocalPosition(chipsRoot, chipsOffset, Seconds).SetKey(this);
    // Cancels the scale inherited from the hand: at 0.8 the chips grow to 1.25, and 0.8 * 1.25 =
    // 1.
    Tweens::Scale(chipsRoot, 1 / GetTransform().LossyScale().x, Seconds).SetKey(this);
}

void StackView::OnDrag(const Engine::PointerEvent& event) {
    if (isDragging) FollowPointer(event);
}

void StackView::FollowPointer(const Engine::PointerEvent& event) {
    const auto ray = Engine::Camera::Main()->ScreenPointToRay(event.position);
    // Finds where the ray meets the plane y = 0. From a height of 20 with direction.y = -0.8 the
    // distance is 25, and 20 - 0.8 * 25 = 0.
    const auto boardPoint = ray.At(-ray.origin.y / ray.direction.y);
    GetTransform().SetPosition(boardPoint + dragOffset);
}

void StackView::OnUpdate() {
    // Every frame, not only when the pointer moves: the board may still be turning.
    if (isDragging) Highlight(gridController->FindCellForStack(GetTransform().Position()));
}

// An empty reference just clears the highlight. The early return keeps OnUpdate from switching the
// same cell again each frame.
void StackView::Highlight(Engine::Ref<Cell> cell) {
    if (cell == highlightedCell) return;
    if (highlightedCell) highlightedCell->SetHighlight(false);
    highlightedCell = cell;
    if (highlightedCell) highlightedCell->SetHighlight(true);
}

void StackView::OnDragEnd(const Engine::PointerEvent& event) {
    if (!isDragging) return;
    if (event.isCancelled) return CancelDrag();
    // Leaves the position alone, so the stack is tried where it was let go, but clears the
    // highlight and announces the end of the drag before the drop or revert.
    FinishDrag();
    if (gridController->TryPlaceStack(GetTransform().Position(), stackInfo)) {
        DestroyView(true);
        // StacksGeneratorController answers this by taking the slot out of the hand.
        Announce(GameEvents::GeneratedStackDroppedEvent{slotIndex});
    } else {
        SlideBack();
        Announce(GameEvents::GeneratedStackRevertEvent());
    }
}

void StackView::FinishDrag() {
    if (!isDragging) return;
    // Cleared before the announcement, so a handler that ends the drag again returns at once.
    isDragging = false;
    Highlight({});
    Announce(GameEvents::StackDragEndedEvent());
}

// Unlike a failed drop, this announces the end of the drag but no revert.
void StackView::CancelDrag() {
    if (!isDragging) return;
    FinishDrag();
    SlideBack();
}

void StackView::SlideBack() {
    // The parent is the slot, so a local position of zero is the stack's home.
    Tweens::LocalPosition(this, glm::vec3(0), 0.3f).SetKey(this);
    Tweens::Scale(chipsRoot, 1, 0.3f).SetKey(this);
}

}  // namespace Contexts::Game
