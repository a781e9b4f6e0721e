#pragma once

/// Registers the classes of the treasure race, so that files can name them. Idempotent.
void RegisterRaceClasses();
