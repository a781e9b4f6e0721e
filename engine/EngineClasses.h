#pragma once

namespace Engine {

/// Makes the engine's own classes and kinds of files known to everything that reads files. Doing so twice does no harm.
void AddEngineClasses();

}  // namespace Engine
