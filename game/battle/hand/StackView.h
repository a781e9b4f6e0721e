#pragma once

#include "engine/drawing/WorldGraphic.h"
#include "engine/input/Collider.h"
#include "engine/scene/Component.h"
#include "framework/core/CompositeDisposable.h"
#include "game/battle/board/StackAnimations.h"
#include "game/battle/rules/StackInfo.h"

#include <boost/describe/class.hpp>
#include <glm/vec3.hpp>

namespace Contexts::Game {

namespace Controllers {
class GridController;
}

/// A stack in the hand. During the player's move, it can be dragged onto the board.
class StackView final : public Engine::Component, public Engine::IPressHandler, public Engine::IDragHandler {
public:
    void Init(int slot, const Controllers::StackInfo& stack, bool enable);

    int SlotIndex() const { return slotIndex; }
    const Controllers::StackInfo& StackInfo() const { return stackInfo; }

    void Enable() { isEnabled = true; }
    /// Also cancels a drag.
    void Disable();

    /// Destroys the stack: at once if `force` is set, otherwise after shrinking it.
    void DestroyView(bool force);

protected:
    // Presses and taps get feedback too, not only drags.
    void OnPress(const Engine::PointerEvent& event) override;
    void OnRelease(const Engine::PointerEvent& event) override;
    void OnDragBegin(const Engine::PointerEvent& event) override;
    void OnDrag(const Engine::PointerEvent& event) override;
    void OnDragEnd(const Engine::PointerEvent& event) override;
    void OnUpdate() override;
    void OnDisabled() override { FinishDrag(); }

private:
    bool CanBeDragged() const { return isEnabled && !isDestroying; }
    void ShowCount(float height);
    void FollowPointer(const Engine::PointerEvent& event);
    /// After the stack has jumped away, lets its chips follow from `from` and grow to the size of those on the board.
    void AnimateChipsFrom(glm::vec3 from);
    void Highlight(Engine::Ref<Cell> cell);
    /// Ends the drag without placing the stack or moving it back.
    void FinishDrag();
    void CancelDrag();
    void SlideBack();

    Engine::Ref<Engine::GameObject> chipsRoot;
    Engine::Ref<Engine::BoxCollider> collider;
    Engine::Ref<Engine::WorldText> firstLayerCountText;
    glm::vec3 dragOffset{0, 4, 0};  // from the place on the board under the pointer

    Engine::Ref<Controllers::GridController> gridController;
    Engine::Ref<Cell> highlightedCell;
    int slotIndex = 0;
    Controllers::StackInfo stackInfo;
    glm::vec3 chipsOffset{0};  // in front of the board's chips; looks the same, as there is no perspective
    bool isEnabled = false;
    bool isDragging = false;
    bool isDestroying = false;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(StackView, (Engine::Component), (), (), (chipsRoot, collider, firstLayerCountText, dragOffset))
};

}  // namespace Contexts::Game
