#pragma once

/// Registers the classes of the lobby and the intro, so that files can create them by name.
void RegisterLobbyClasses();
