#pragma once

/// Registers the classes of the road of cups, so that files can name them. Idempotent.
void RegisterArenasScreenClasses();
