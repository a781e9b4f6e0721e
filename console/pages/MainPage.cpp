#include "console/pages/MainPage.h"

#include "console/controls/New.h"
#include "console/widgets/ActionWidgets.h"
#include "engine/frame/Application.h"

namespace Contexts::Kernel::PipkinControls {

using namespace Orvex::PipkinConsole;

MainPage::MainPage() {
    SetTitle("Tessaril v" + std::string(Engine::Application::Version()));
    Header()->AddAction(New<SwitchThemeActionWidget>());
    Header()->AddAction(New<OpenConsoleActionWidget>());
}

}  // namespace Contexts::Kernel::PipkinControls
