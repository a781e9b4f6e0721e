#pragma once

#include "tools/make-sounds/Instrument.h"

#include <filesystem>
#include <vector>

/// The contents of a score file in `tools/sounds/`: the notes, and the room in which they are played.
/// `tools/sounds/README.md` explains the format.
struct Score {
    std::vector<Note> notes;
    float length = 0;    // seconds
    bool loops = false;  // notes that ring on after the end continue at the beginning
    bool mono = false;
    float loudness = -20;  // of the loudest moment, in decibels relative to full scale
    float roomSeconds = 1.2f;
    float roomBrightness = 4000;
    float roomLoudness = 0.2f;
};

Score ReadScore(const std::filesystem::path& file, const Instruments& instruments);
