#pragma once

/// Registers the classes of abilities, items and heroes, so that files can name them.
void RegisterCombatClasses();
