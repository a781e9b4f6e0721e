#pragma once

/// Lets files name the classes of this folder.
void AddPassClasses();
