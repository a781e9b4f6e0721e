#pragma once

#include "tools/make-sounds/Instrument.h"

#include <filesystem>
#include <vector>

/// What one file under `tools/sounds/` describes: the notes, and the room in which they are played.
/// `tools/sounds/README.md` explains the lines of such a file.
struct Score {
    std::vector<Note> notes;
    float length = 0;    // seconds
    bool loops = false;  // what rings on after the end is heard at the beginning
    bool mono = false;
    float loudness = -20;  // of the loudest moment, in decibels below full
    float roomSeconds = 1.2f;
    float roomBrightness = 4000;
    float roomLoudness = 0.2f;
};

Score ReadScore(const std::filesystem::path& file, const Instruments& instruments);
