#pragma once

#include "engine/canvas/ScrollView.h"
#include "engine/motion/Tween.h"
#include "engine/motion/TweenKey.h"

namespace UI {

/// Scrolls an item to the middle of the viewport. Lies on the same object as the `ScrollView`.
class UIAutoScroller final : public Engine::Component {
public:
    /// Scrolls in this frame's late update. Of several requests, only the last one counts.
    void RequestAutoScroll(Engine::Ref<Engine::RectTransform> target) { autoScrollTarget = target; }

protected:
    void OnCreated() override { scrollRect = GetComponent<Engine::ScrollView>(); }
    void OnLateUpdate() override;
    void OnDestroyed() override { Engine::Tween::Kill(tweenTarget); }

private:
    void ScrollAlong(int axis, float middle);

    float autoScrollDuration = 1;

    Engine::Ref<Engine::ScrollView> scrollRect;
    Engine::Ref<Engine::RectTransform> autoScrollTarget;
    Engine::TweenTag tweenTarget;

    BOOST_DESCRIBE_CLASS(UIAutoScroller, (Engine::Component), (), (), (autoScrollDuration))
};

}  // namespace UI
