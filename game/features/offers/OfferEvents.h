#pragma once

namespace LobbyEvents {

/// An offer of the lobby has begun or ended.
struct LobbyOffersChangedEvent {};

}  // namespace LobbyEvents
