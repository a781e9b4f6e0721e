#pragma once

/// Adds the lobby's forms and scene components to the classes that files may name.
void AddLobbyClasses();
