#pragma once

#include "framework/core/PackageSettings.h"

#include <boost/describe.hpp>

namespace Orvex::Rendering {

/// The size in which light is worked out, as a part of the screen's.
enum class BloomDownscaling { NoDownscaling, HalfSize, ThirdSize, QuarterSize };
BOOST_DESCRIBE_ENUM(BloomDownscaling, NoDownscaling, HalfSize, ThirdSize, QuarterSize)

/// How much light becomes white.
enum class TonemapStyle { Neutral, Reinhard, ACESApproximation, ACESStelar, ACESUnreal };
BOOST_DESCRIBE_ENUM(TonemapStyle, Neutral, Reinhard, ACESApproximation, ACESStelar, ACESUnreal)

/// How the blurred pictures of all sizes come together: only the smallest counts, all are added, or each gives a share.
enum class BloomType { DirectBlur, Accumulate, Scatter };
BOOST_DESCRIBE_ENUM(BloomType, DirectBlur, Accumulate, Scatter)

/// "Resources/Orvex/BloomSettings.asset": how what glows lights up what is around it.
class BloomSettings final : public Core::PackageSettings<BloomSettings> {
public:
    float intensity = 0;  // 0 switches it off
    float threshold = 1;  // how bright something is where it begins to shine; white is 1
    float knee = 0.5f;    // how gently it begins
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
