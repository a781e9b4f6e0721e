#pragma once

/// Makes the treasure race and its screens known to files. Doing so twice does no harm.
void AddRaceClasses();
