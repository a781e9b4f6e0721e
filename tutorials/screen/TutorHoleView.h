#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/SoftHole.h"
#include "engine/motion/TweenKey.h"
#include "engine/scene/RectTransform.h"

#include <optional>

#include <boost/describe/class.hpp>

namespace Tutorials {

/// A hole in the darkness, with a frame.
class TutorHoleView final : public Engine::Component {
public:
    /// In the parent's space. Without a colour the frame is white.
    void Show(glm::vec2 localPos, glm::vec2 localSize, bool animated, std::optional<glm::vec4> frameColor);
    void Hide();

private:
    void StartAnimate();

    Engine::Ref<Engine::RectTransform> trfm;
    Engine::Ref<Engine::SoftHole> mask;
    Engine::Ref<Engine::Image> circle;
    Engine::Ref<Engine::RectTransform> scaler;
    float pulse = 1.15f;  // how large it grows

    Engine::TweenTag tweenTarget;

    BOOST_DESCRIBE_CLASS(TutorHoleView, (Engine::Component), (), (), (trfm, mask, circle, scaler, pulse))
};

}  // namespace Tutorials
