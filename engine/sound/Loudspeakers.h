#pragma once

#include <memory>

namespace Engine {

struct Playing;

/// The machine's sound. A program that is seen opens it; all others are silent.
namespace Loudspeakers {

/// To the program's end.
void Open();

/// Makes a sound heard, from its start on, until it ends or is stopped.
void Take(std::shared_ptr<Playing> playing);

/// The frame's step: starts what is due and passes on what has changed.
void Step();

}  // namespace Loudspeakers

}  // namespace Engine
