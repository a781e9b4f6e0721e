#pragma once

#include <memory>

namespace Engine {

struct PlaybackState;

/// The machine's audio output. Only a program with a visible window opens it; all others are silent.
namespace AudioOutput {

/// Opens the output until the program ends.
void Open();

/// Makes a sound audible until it ends or is stopped. A no-op if the output isn't open.
void Play(std::shared_ptr<PlaybackState> playback);

/// Starts sounds that are due and applies changed settings. Called once a frame.
void Step();

}  // namespace AudioOutput

}  // namespace Engine
