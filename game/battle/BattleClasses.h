#pragma once

/// Registers the battle's configurations and components, so that files can name them.
void RegisterBattleClasses();
