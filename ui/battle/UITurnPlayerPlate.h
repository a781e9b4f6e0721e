#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/TweenKey.h"
#include "engine/scene/RectTransform.h"

#include <boost/describe/class.hpp>

namespace UI {

/// Announces whose turn it is: slides in from the left, stays for a moment and leaves to the right.
class UITurnPlayerPlate final : public Engine::Component {
public:
    Engine::Sequence AnimateShow();
    void Hide();

protected:
    void OnDestroyed() override { Engine::Tween::Kill(tweenTarget); }

private:
    Engine::Ref<Engine::RectTransform> plate;
    Engine::Ref<Engine::CanvasGroup> fader;
    float showHideTurnDuration = 0.15f;
    float turnStayDuration = 0.7f;

    Engine::TweenTag tweenTarget;

    BOOST_DESCRIBE_CLASS(
        UITurnPlayerPlate, (Engine::Component), (), (), (plate, fader, showHideTurnDuration, turnStayDuration))
};

}  // namespace UI
