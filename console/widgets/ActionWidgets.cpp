/*
 * Provides two header buttons that act through the Pipkin singleton. The log button follows the
 * error count by subscription, while the theme button keeps no state and reads the current theme
 * at each click.
 */
#include "console/widgets/ActionWidgets.h"

#include "console/controls/New.h"
#include "console/log/LogMessageProvider.h"
#include "console/shell/Pipkin.h"

namespace Orvex::PipkinConsole {

OpenConsoleActionWidget::OpenConsoleActionWidget() {
    AddToClassList("open-console-action-widget");
    SetIconAdaptive(true);
    badge = &AddControl(New<BadgeControl>().WithClassName("badge"));
    // Shows errors logged before this button existed, without waiting for the next update.
    UpdateBadge();
    LogMessageProvider::MessagesUpdated().Subscribe(this, [this] { UpdateBadge(); });
    // Pushed by reference, because the document owns the log's page and reuses it.
    SubscribeClicked([] { Pipkin::Singleton()->PushPage(Pipkin::Singleton()->ConsolePage()); });
}

void OpenConsoleActionWidget::UpdateBadge() {
    const int errors = LogMessageProvider::ErrorCount();
    badge->SetText(std::to_string(errors));
    badge->SetDisplay(errors > 0);
}

SwitchThemeActionWidget::SwitchThemeActionWidget() {
    AddToClassList("switch-theme-action-widget");
    SetIconAdaptive(true);
    SubscribeClicked([] {
        const auto console = Pipkin::Singleton();
        console->SetTheme(console->Theme() == PipkinTheme::Dark ? PipkinTheme::Light : PipkinTheme::Dark);
    });
}

}  // namespace Orvex::PipkinConsole
