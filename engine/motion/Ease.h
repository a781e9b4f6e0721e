#pragma once

#include "engine/motion/Curve.h"

#include <optional>

#include <boost/describe.hpp>

namespace Engine {

/// The usual easing functions. "In" starts gently, "Out" ends gently.
enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InBack,
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce,
};
BOOST_DESCRIBE_ENUM(
    Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart,
    OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InBack,
    OutBack, InOutBack, InElastic, OutElastic, InOutElastic, InBounce, OutBounce, InOutBounce)

/// Returns the progress (0 to 1, though some eases overshoot) after the fraction `t` of the time.
float Eased(Ease ease, float t);

/// The easing of a tween: one of the usual functions, or a curve from 0 to 1.
class Easing {
public:
    Easing(Ease ease = Ease::OutQuad) : ease(ease) {}
    Easing(Curve curve) : curve(std::move(curve)) {}

    float At(float t) const { return curve ? curve->Evaluate(t) : Eased(ease, t); }

private:
    Ease ease = Ease::Linear;
    std::optional<Curve> curve;
};

}  // namespace Engine
