#pragma once

namespace Tessaril {

/// Begins the game in a program that has just been made: what has to stand before the first scene, and then that scene.
void Start();

/// Makes all classes of the program known to files.
void AddClasses();

}  // namespace Tessaril
