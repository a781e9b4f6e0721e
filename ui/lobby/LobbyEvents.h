#pragma once

#include <string>

/// What the lobby and its screens tell one another.
namespace LobbyEvents {

struct CardGradeChanged {
    std::string CardId;
};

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
