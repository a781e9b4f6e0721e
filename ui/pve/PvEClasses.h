#pragma once

/// Registers the classes of boss fights and portals, so that files can name them.
void RegisterPvEClasses();
