/*
 * Connects the home button to the main page, unless all widgets are disabled.
 */
#include "console/shell/PipkinInstaller.h"

#include "console/pages/MainPage.h"
#include "console/widgets/OverlayWidgetsExtensions.h"

namespace Contexts::Kernel::Installers {

using namespace Orvex::PipkinConsole;

Engine::Task<> PipkinInstaller::InstallAsync() {
    const auto console = Pipkin::Singleton();
    if (!PipkinSettings::Singleton()->HasEnabledWidget()) return {};
    auto* home = OverlayWidgetsExtensions::GetPipkinOverlayWidget(*console);
    // Each click creates a new MainPage, which the stack owns and destroys once it is closed.
    home->SubscribeClicked([console] { console->PushPage(New<PipkinControls::MainPage>()); });
    return {};
}

}  // namespace Contexts::Kernel::Installers
