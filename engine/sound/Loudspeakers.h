#pragma once

#include <memory>

namespace Engine {

struct Playing;

/// The machine's audio output. Only a program with a visible window opens it; all others are silent.
namespace Loudspeakers {

/// Opens the output until the program ends.
void Open();

/// Makes a sound audible until it ends or is stopped. A no-op if the output isn't open.
void Take(std::shared_ptr<Playing> playing);

/// Starts sounds that are due and applies changed settings. Called once a frame.
void Step();

}  // namespace Loudspeakers

}  // namespace Engine
