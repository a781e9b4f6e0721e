#pragma once

#include "console/shell/Pipkin.h"
#include "console/widgets/ConsoleOverlayWidget.h"
#include "console/widgets/FpsOverlayWidget.h"
#include "console/widgets/PipkinOverlayWidget.h"

/// Access to the console's built-in widgets; null if a widget doesn't exist.
namespace Orvex::PipkinConsole::OverlayWidgetsExtensions {

inline PipkinOverlayWidget* GetPipkinOverlayWidget(Pipkin& console) {
    return console.Query<PipkinOverlayWidget>("PipkinOverlayWidget");
}
inline ConsoleOverlayWidget* GetConsoleOverlayWidget(Pipkin& console) {
    return console.Query<ConsoleOverlayWidget>("ConsoleOverlayWidget");
}
inline FpsOverlayWidget* GetFpsOverlayWidget(Pipkin& console) {
    return console.Query<FpsOverlayWidget>("FpsOverlayWidget");
}

}  // namespace Orvex::PipkinConsole::OverlayWidgetsExtensions
