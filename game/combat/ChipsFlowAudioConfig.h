#pragma once

#include "framework/audio/AudioConfig.h"

#include <boost/describe/class.hpp>

namespace Audio {

/// The sounds of chips flowing to another stack: one for each chip, each a little higher than the last.
class ChipsFlowAudioConfig final : public Orvex::MelodaneSystem::AudioConfig {
public:
    /// Seconds for all chips together.
    float Duration() const { return duration; }
    float ExtraPitch() const { return extraPitch; }
    float MaxPitch() const { return maxPitch; }
    /// Added to the initial pitch for each earlier merge of the chain.
    float ChainPitch() const { return chainPitch; }

    // Seconds before and after the sounds, for all chips together.
    float DelayBefore() const { return duration - DelayAfter(); }
    float DelayAfter() const { return duration * (delayBeforeAfter + 1) / 2; }

private:
    float duration = 0.3f;
    float extraPitch = 0.05f;
    float maxPitch = 1.25f;
    float delayBeforeAfter = 0;  // -1 plays each chip at the end of its share of the time, 1 at the beginning
    float chainPitch = 0;

    BOOST_DESCRIBE_CLASS(
        ChipsFlowAudioConfig, (Orvex::MelodaneSystem::AudioConfig), (), (),
        (duration, extraPitch, maxPitch, delayBeforeAfter, chainPitch))
};

}  // namespace Audio
