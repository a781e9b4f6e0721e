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

/// A stack of the hand. While the player may move, it can be dragged onto the board.
class StackView final : public Engine::Component, public Engine::IPressHandler, public Engine::IDragHandler {
public:
    void Init(int slot, const Controllers::StackInfo& stack, bool enable);

    int SlotIndex() const { return slotIndex; }
    const Controllers::StackInfo& StackInfo() const { return stackInfo; }

    void Enable() { isEnabled = true; }
    /// Also puts a dragged one back.
    void Disable();

    /// Shrinks away, or is gone at once.
    void DestroyView(bool force);

protected:
    // A finger that rests on it is answered at once, and so is one that only taps.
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
    /// Lets the chips catch up with their stack, which has jumped away from there, and become as large as the board's.
    void LetChipsFollow(glm::vec3 from);
    void Highlight(Engine::Ref<Cell> cell);
    /// Lets go without placing anything.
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
    glm::vec3 chipsPlace{0};  // nearer to the camera than the board's chips, without looking any different
    bool isEnabled = false;
    bool isDragging = false;
    bool isDestroying = false;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(StackView, (Engine::Component), (), (), (chipsRoot, collider, firstLayerCountText, dragOffset))
};

}  // namespace Contexts::Game
