#pragma once

namespace Tessaril {

/// Begins the game in a program that has just been made: what has to stand before the first scene, and then that scene.
/// Developers have their console over it.
void Start(bool withConsole = false);

/// What is logged from now on can be read in that console. `Start` calls it as well.
void KeepLog();

/// Makes all classes of the program known to files.
void AddClasses();

}  // namespace Tessaril
