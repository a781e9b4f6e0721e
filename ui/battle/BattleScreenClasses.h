#pragma once

/// Registers the classes of the battle's screens, so that files can create them by name.
void RegisterBattleScreenClasses();
