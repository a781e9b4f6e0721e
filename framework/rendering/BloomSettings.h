#pragma once

#include "framework/core/PackageSettings.h"

#include <boost/describe.hpp>

namespace Orvex::Rendering {

/// The resolution of the blur, as a fraction of the screen's.
enum class BloomDownscaling { NoDownscaling, HalfSize, ThirdSize, QuarterSize };
BOOST_DESCRIBE_ENUM(BloomDownscaling, NoDownscaling, HalfSize, ThirdSize, QuarterSize)

/// The tone mapping curve that is applied to the blurred light.
enum class TonemapStyle { Neutral, Reinhard, ACESApproximation, ACESStelar, ACESUnreal };
BOOST_DESCRIBE_ENUM(TonemapStyle, Neutral, Reinhard, ACESApproximation, ACESStelar, ACESUnreal)

/// How the blurred levels are combined: only the smallest is used, all are added up, or each is blended in.
enum class BloomType { DirectBlur, Accumulate, Scatter };
BOOST_DESCRIBE_ENUM(BloomType, DirectBlur, Accumulate, Scatter)

/// The bloom effect's settings, from "Resources/Orvex/BloomSettings.asset".
class BloomSettings final : public Core::PackageSettings<BloomSettings> {
public:
    float intensity = 0;  // 0 disables the effect
    float threshold = 1;  // brightness at which the glow begins; white is 1
    float knee = 0.5f;    // softness of that threshold; 0 is a hard cut
    int iterations = 1;
    float range = 0;
    BloomDownscaling downscaling = BloomDownscaling::NoDownscaling;
    TonemapStyle tonemapping = TonemapStyle::Neutral;
    bool deflicker = false;
    BloomType bloomType = BloomType::DirectBlur;
    float scatteringAmount = 0.5f;

    BOOST_DESCRIBE_CLASS(
        BloomSettings, (Core::PackageSettings<BloomSettings>),
        (intensity, threshold, knee, iterations, range, downscaling, tonemapping, deflicker, bloomType,
         scatteringAmount),
        (), ())
};

}  // namespace Orvex::Rendering
