#pragma once

/// The defenders' chest: its configuration, its screen and what stands on the lobby's scene for it.
void AddDefendersClasses();
