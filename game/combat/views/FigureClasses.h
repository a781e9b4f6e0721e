#pragma once

/// Makes the classes of figures and their casts known to files.
void AddFigureClasses();
