#pragma once

/// Registers the classes of the game's rules, so that files can name them. Screens, tutorials and the other layers
/// register their own. Calling it twice does no harm.
void RegisterAppClasses();
