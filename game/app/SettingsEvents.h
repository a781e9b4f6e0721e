#pragma once

/// What the player has set.
namespace LobbyEvents {

struct SettingsMusicChangedEvent {
    bool Value = false;
};
struct SettingsSoundChangedEvent {
    bool Value = false;
};
struct SettingsVibroChangedEvent {
    bool Value = false;
};

}  // namespace LobbyEvents
