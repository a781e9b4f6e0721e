#pragma once

namespace LobbyEvents {

/// The contents of the defenders' chest have changed.
struct DefenderChestCoinsChangedEvent {};

}  // namespace LobbyEvents
