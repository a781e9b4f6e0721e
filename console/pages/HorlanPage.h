#pragma once

#include "console/controls/Page.h"
#include "console/controls/PreferenceControl.h"
#include "console/overlays/Popup.h"
#include "engine/values/DateTime.h"

#include <string>

namespace Orvex::HorlanLoop {

/// Whether the console shows times in UTC or in the device's time zone. The choice is saved.
namespace HorlanUtility {

Engine::DateTimeKind Kind();
void SetKind(Engine::DateTimeKind kind);
/// Formats a UTC time in the chosen kind.
std::string ToText(const Engine::DateTime& utc);

}  // namespace HorlanUtility

/// The row of the main page that opens the `HorlanPage`.
class HorlanControl final : public PipkinConsole::PreferenceControl {
public:
    HorlanControl();
};

/// Shows the game's clock, and changes its offset.
class HorlanPage final : public PipkinConsole::Page {
public:
    HorlanPage();

private:
    void Fill();
};

/// The current time in the game. A click switches between UTC and local time.
class CurrentTimeElement final : public PipkinConsole::VisualControl {
public:
    CurrentTimeElement();
};

/// Asks for each part of the clock's offset. Changes take effect at once.
class TimeOffsetPopup final : public PipkinConsole::Popup {
public:
    TimeOffsetPopup();
};

}  // namespace Orvex::HorlanLoop
