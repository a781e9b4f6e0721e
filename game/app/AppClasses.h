#pragma once

/// Makes the game's classes known to files; the engine and the framework have lists of their own. Twice does no harm.
void AddAppClasses();
