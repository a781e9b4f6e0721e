#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/RectTransform.h"

#include <boost/describe/class.hpp>

namespace Tutorials {

/// Tells that a tap is awaited. In real time.
class TutorTapToContinueView final : public Engine::Component {
public:
    /// Grows in the last third of its time.
    void Show(float appearDelay, float appearDuration);
    void Hide(float dissapearDuration);

private:
    Engine::Ref<Engine::RectTransform> root;

    Engine::Tween seq;

    BOOST_DESCRIBE_CLASS(TutorTapToContinueView, (Engine::Component), (), (), (root))
};

}  // namespace Tutorials
