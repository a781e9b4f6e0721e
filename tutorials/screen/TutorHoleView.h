#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/SoftHole.h"
#include "engine/motion/TweenKey.h"
#include "engine/scene/RectTransform.h"

#include <optional>

#include <boost/describe/class.hpp>

namespace Tutorials {

/// A framed hole in the darkness.
class TutorHoleView final : public Engine::Component {
public:
    /// Position and size are in the parent's space. The default frame colour is white.
    void Show(glm::vec2 localPos, glm::vec2 localSize, bool animated, std::optional<glm::vec4> frameColor);
    void Hide();

private:
    void StartAnimate();

    Engine::Ref<Engine::RectTransform> trfm;
    Engine::Ref<Engine::SoftHole> mask;
    Engine::Ref<Engine::Image> circle;
    Engine::Ref<Engine::RectTransform> scaler;
    float pulse = 1.15f;  // the largest scale of the animation

    Engine::TweenTag tweenTarget;

    BOOST_DESCRIBE_CLASS(TutorHoleView, (Engine::Component), (), (), (trfm, mask, circle, scaler, pulse))
};

}  // namespace Tutorials
