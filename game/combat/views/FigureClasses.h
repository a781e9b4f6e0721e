#pragma once

/// Registers the classes of figures and their casts, so that files can name them.
void RegisterFigureClasses();
