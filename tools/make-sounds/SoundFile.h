#pragma once

#include "tools/make-sounds/Instrument.h"

#include <filesystem>

void WriteWave(const std::filesystem::path& file, const Stereo& sound, bool mono);
/// Writes a loop as Ogg Vorbis, with a quality from 0 to 1. Compression would leave a step where the end meets the
/// beginning, so the file repeats some samples before and after the loop; its comment MARGIN tells how many.
void WriteLoop(const std::filesystem::path& file, const Stereo& sound, float quality);
