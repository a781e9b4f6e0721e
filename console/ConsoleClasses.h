#pragma once

/// Makes the console's classes known to files.
void AddConsoleClasses();
