#pragma once

/// Changes of the player's settings.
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
