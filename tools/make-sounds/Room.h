#pragma once

#include "tools/make-sounds/Instrument.h"

/// Returns the reverb of a wooden room, which fades within `seconds`. High tones above `brightness` (hertz) fade first.
Stereo Reverberate(const Stereo& dry, float seconds, float brightness);
