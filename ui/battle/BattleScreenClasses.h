#pragma once

/// Adds the battle's screens to the classes that files may name.
void AddBattleScreenClasses();
