#include "ui/kit/UIAutoScroller.h"

#include "engine/canvas/Layout.h"
#include "engine/motion/Tweens.h"

#include <algorithm>
#include <utility>

namespace UI {

void UIAutoScroller::OnLateUpdate() {
    const auto target = std::exchange(autoScrollTarget, {});
    if (!target) return;
    Engine::Tween::Kill(tweenTarget);
    auto& content = scrollRect->Content();
    Engine::Layout::RebuildNow(content);  // its items may have been added in this frame
    const auto middle = content.InverseTransformPoint(target->TransformPoint({target->LocalRect().Center(), 0}));
    if (scrollRect->IsVertical()) ScrollAlong(1, middle.y);
    if (scrollRect->IsHorizontal()) ScrollAlong(0, middle.x);
}

void UIAutoScroller::ScrollAlong(int axis, float middle) {
    const auto& content = scrollRect->Content();
    const float contentLength = content.Size()[axis];
    const float viewportLength = scrollRect->Viewport().Size()[axis];
    const float offset = middle + contentLength * content.Pivot()[axis];  // from the content's left or lower end
    // An item closer to an end than half the viewport can't be centred.
    const float end = offset < viewportLength / 2 ? 0
                      : offset > contentLength - viewportLength / 2
                          ? 1
                          : std::clamp((offset - viewportLength / 2) / (contentLength - viewportLength), 0.0f, 1.0f);
    const auto get = [axis](const Engine::ScrollView& view) { return view.NormalizedPosition(axis); };
    const auto set = [axis](Engine::ScrollView& view, float position) { view.SetNormalizedPosition(axis, position); };
    Engine::Tweens::To(scrollRect, get, set, end, autoScrollDuration).SetKey(tweenTarget);
}

}  // namespace UI
