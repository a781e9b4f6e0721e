#pragma once

/// Registers the classes of the defenders' chest, so that files can name them.
void RegisterDefendersClasses();
