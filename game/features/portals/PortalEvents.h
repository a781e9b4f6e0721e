#pragma once

namespace LobbyEvents {

struct PortalsStatusChanged {};

}  // namespace LobbyEvents
