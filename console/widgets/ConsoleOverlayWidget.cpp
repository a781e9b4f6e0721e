/*
 * Shows the error button only while there are more errors than at the last press. A press records
 * the current count, and the next UpdateWidget then hides the button.
 */
#include "console/widgets/ConsoleOverlayWidget.h"

#include "console/controls/New.h"
#include "console/log/LogMessageProvider.h"
#include "console/shell/Pipkin.h"

#include <utility>

namespace Orvex::PipkinConsole {

ConsoleOverlayWidget::ConsoleOverlayWidget() : settings(PipkinSettings::Singleton()->consoleOverlayWidget) {
    AddToClassList("console-overlay-widget");
    iconButton = &AddControl(New<IconButtonControl>().WithClassName("icon-button"));
    badge = &iconButton->AddControl(New<BadgeControl>().WithClassName("badge"));
    if (settings.icon) iconButton->SetIcon(settings.icon);
    iconButton->SubscribeClicked([this] {
        Pipkin::Singleton()->PushPage(Pipkin::Singleton()->ConsolePage());
        seenErrors = LogMessageProvider::ErrorCount();
    });
    UpdateWidget();
}

void ConsoleOverlayWidget::UpdateWidget() {
    const int errors = LogMessageProvider::ErrorCount();
    // Without this reset, 2 new errors after a clear would stay unnoticed if 5 had been seen
    // before.
    if (errors < seenErrors) seenErrors = 0;  // the log has been cleared
    // Keeps the previous state so that the animation plays only when the button appears, not at
    // each update.
    const bool wasShown = std::exchange(isShown, settings.enabled && errors > seenErrors);
    SetDisplay(isShown);
    if (!isShown) return;
    if (!wasShown) Play(ControlTransitionUtility::ShowAnimation);
    // Shows the total, not just the unseen errors: with 3 seen and 4 logged it says 4.
    badge->SetText(std::to_string(errors));
    UpdatePosition(*iconButton, settings);
}

}  // namespace Orvex::PipkinConsole
