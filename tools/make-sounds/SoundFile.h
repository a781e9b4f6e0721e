#pragma once

#include "tools/make-sounds/Instrument.h"

#include <filesystem>

void WriteWave(const std::filesystem::path& file, const Stereo& sound, bool mono);
/// Writes a loop; quality from 0 to 1, as Vorbis counts it. So that compressing leaves no step where the end meets the
/// beginning, the file holds a little of the next round before and after; its comment MARGIN tells how many samples.
void WriteLoop(const std::filesystem::path& file, const Stereo& sound, float quality);
