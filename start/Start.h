#pragma once

namespace Tessaril {

/// Starts the game in a new `Program`: registers classes and services, then loads the first scene. `withConsole` shows
/// the developers' console over it.
void Start(bool withConsole = false);

/// Records log messages from now on, so that the console can show them. `Start` calls it as well.
void CaptureLog();

/// Registers all classes of the program that files refer to by name.
void RegisterClasses();

}  // namespace Tessaril
