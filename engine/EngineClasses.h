#pragma once

namespace Engine {

/// Registers the engine's classes and file types, so that files can use them. Calling it again is a no-op.
void RegisterEngineClasses();

}  // namespace Engine
