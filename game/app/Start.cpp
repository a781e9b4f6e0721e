#include "game/app/Start.h"

#include "engine/EngineClasses.h"
#include "engine/fields/ClassInfo.h"
#include "engine/scene/Scene.h"
#include "framework/FrameworkClasses.h"
#include "framework/core/UnobservedTaskExceptionHandler.h"
#include "framework/persistence/PersistentDataLifeCycle.h"
#include "game/app/AppClasses.h"
#include "game/app/demo/ContextDoor.h"
#include "game/app/demo/DemoRoom.h"
#include "game/app/demo/GalleryPages.h"
#include "game/app/demo/SettingsWindow.h"
#include "game/app/demo/ValuableCounter.h"
#include "game/app/demo/WalletWindow.h"
#include "game/app/installers/FirstPassInstaller.h"
#include "game/app/installers/KernelEntryPoint.h"
#include "game/app/installers/PipkinInstaller.h"
#include "game/app/loaders/ContextLoader.h"
#include "game/app/loaders/HoppingRow.h"
#include "game/app/loaders/KernelLoader.h"
#include "game/battle/BattleClasses.h"
#include "game/shared/ParticlesSystemsActivator.h"
#include "ui/kit/KitClasses.h"

namespace Tessaril {

void AddClasses() {
    using Engine::Classes::Add;
    Engine::AddEngineClasses();
    Orvex::AddFrameworkClasses();
    AddAppClasses();
    using namespace Contexts::Kernel;
    Add<Installers::FirstPassInstaller, Installers::PipkinInstaller, Installers::KernelEntryPoint>();
    Add<Loaders::KernelLoader, Loaders::ContextLoader, Loaders::HoppingRow>();
    {
        using namespace Contexts::Demo;
        Add<ContextDoor, DemoRoom, GalleryPages, SettingsWindow, WalletWindow, EventsWindow, EventRow, ValuableCounter,
            WindowPop>();
    }
    Add<Abyssor::Helpers::ParticlesSystemsActivator>();
    AddBattleClasses();
    AddKitClasses();
}

void Start() {
    AddClasses();
    Orvex::Core::Editor::UnobservedTaskExceptionHandler::RuntimeInitializeOnLoad();
    Orvex::PersistentData::PersistentDataLifeCycle::Register();
    Engine::Scenes::LoadAsync("Bootstrap").Forget();
}

}  // namespace Tessaril
