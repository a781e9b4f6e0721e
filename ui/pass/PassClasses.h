#pragma once

/// Registers the classes of the star pass, so that files can name them.
void RegisterPassClasses();
