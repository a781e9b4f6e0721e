#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/RectTransform.h"

#include <boost/describe/class.hpp>

namespace Tutorials {

/// The text that asks for a tap. Times are in real seconds.
class TutorTapToContinueView final : public Engine::Component {
public:
    /// The text grows in the last third of `appearDuration`.
    void Show(float appearDelay, float appearDuration);
    void Hide(float dissapearDuration);

private:
    Engine::Ref<Engine::RectTransform> root;

    Engine::Tween seq;

    BOOST_DESCRIBE_CLASS(TutorTapToContinueView, (Engine::Component), (), (), (root))
};

}  // namespace Tutorials
