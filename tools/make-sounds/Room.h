#pragma once

#include "tools/make-sounds/Instrument.h"

/// A wooden room: what goes in comes back from all sides, darker and later, for `seconds`.
Stereo Reverberate(const Stereo& dry, float seconds, float brightness);
