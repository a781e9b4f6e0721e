#include "console/ConsoleClasses.h"

#include "console/shell/Pipkin.h"
#include "console/shell/PipkinInstaller.h"
#include "console/shell/PipkinSettings.h"
#include "engine/fields/ClassInfo.h"

void RegisterConsoleClasses() {
    using namespace Orvex::PipkinConsole;
    Engine::Classes::Add<PipkinSettings, Pipkin, Contexts::Kernel::Installers::PipkinInstaller>();
}
