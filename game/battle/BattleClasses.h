#pragma once

/// Makes the battle's configurations and components known to everything that reads files.
void AddBattleClasses();
