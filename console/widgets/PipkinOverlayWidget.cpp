#include "console/widgets/PipkinOverlayWidget.h"

#include "console/controls/New.h"

namespace Orvex::PipkinConsole {

PipkinOverlayWidget::PipkinOverlayWidget() : settings(PipkinSettings::Singleton()->pipkinOverlayWidget) {
    AddToClassList("pipkin-overlay-widget");
    iconButton = &AddControl(New<IconButtonControl>().WithDisplay(false).WithClassName("icon-button"));
    if (settings.icon) iconButton->SetIcon(settings.icon);
    UpdateWidget();
}

void PipkinOverlayWidget::UpdateWidget() {
    SetDisplay(settings.enabled);
    if (settings.enabled) UpdatePosition(*iconButton, settings);
}

}  // namespace Orvex::PipkinConsole
