#pragma once

/// The list of the game's classes that files may name; the engine and the framework have their own. Doing so twice does no harm.
void AddAppClasses();
