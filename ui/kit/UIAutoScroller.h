#pragma once

#include "engine/canvas/ScrollView.h"
#include "engine/motion/Tween.h"
#include "engine/motion/TweenKey.h"

namespace UI {

/// Brings an item of the scroll view on its object to the window's middle.
class UIAutoScroller final : public Engine::Component {
public:
    /// With this frame's late update; of several the last one counts.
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
