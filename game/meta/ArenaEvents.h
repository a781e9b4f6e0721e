#pragma once

/// Changes of the player's arena and cups.
namespace LobbyEvents {

struct ArenaChanged {};
struct ArenaAttemptsChanged {};
struct ArenaCupsChanged {
    int Cups = 0;
    int Diff = 0;
};

}  // namespace LobbyEvents
