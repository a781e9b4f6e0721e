#pragma once

namespace LobbyEvents {

/// More, or less, lies in the defenders' chest.
struct DefenderChestCoinsChangedEvent {};

}  // namespace LobbyEvents
