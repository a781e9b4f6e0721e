#pragma once

/// Registers the console's classes, so that files can refer to them.
void RegisterConsoleClasses();
