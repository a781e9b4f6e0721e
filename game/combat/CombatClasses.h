#pragma once

/// Makes everything that abilities, items and heroes are made of known to whatever reads files.
void AddCombatClasses();
