#pragma once

/// Makes the classes of the game's kernel known to files. Doing so twice does no harm.
void AddAppClasses();
