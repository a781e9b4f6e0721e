#pragma once

/// Makes the classes of the road of cups known to files. Doing so twice does no harm.
void AddArenasScreenClasses();
