#pragma once

#include "console/controls/Page.h"
#include "console/controls/PreferenceControl.h"
#include "console/overlays/Popup.h"
#include "engine/values/DateTime.h"

#include <string>

namespace Orvex::HorlanLoop {

/// Whether the console shows universal times or those of the device's zone. It remembers that.
namespace HorlanUtility {

Engine::DateTimeKind Kind();
void SetKind(Engine::DateTimeKind kind);
/// A universal moment, as times are shown now.
std::string ToText(const Engine::DateTime& utc);

}  // namespace HorlanUtility

/// The main page's way to the clock.
class HorlanControl final : public PipkinConsole::PreferenceControl {
public:
    HorlanControl();
};

/// The game's clock, and travelling in time.
class HorlanPage final : public PipkinConsole::Page {
public:
    HorlanPage();

private:
    void Fill();
};

/// The time that it is in the game. A click changes between universal and local times.
class CurrentTimeElement final : public PipkinConsole::VisualControl {
public:
    CurrentTimeElement();
};

/// Asks for each part of the clock's offset. What is entered holds at once.
class TimeOffsetPopup final : public PipkinConsole::Popup {
public:
    TimeOffsetPopup();
};

}  // namespace Orvex::HorlanLoop
