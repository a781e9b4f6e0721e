#include "game/app/Start.h"

#include "engine/EngineClasses.h"
#include "engine/scene/Scene.h"
#include "framework/FrameworkClasses.h"
#include "framework/core/UnobservedTaskExceptionHandler.h"
#include "framework/persistence/PersistentDataLifeCycle.h"
#include "game/app/AppClasses.h"
#include "services/analytics/NuvraAppsFlyerAnalytics.h"

namespace Tessaril {

void AddClasses() {
    Engine::AddEngineClasses();
    Orvex::AddFrameworkClasses();
    AddAppClasses();
}

void Start() {
    AddClasses();
    Orvex::Core::Editor::UnobservedTaskExceptionHandler::RuntimeInitializeOnLoad();
    Orvex::PersistentData::PersistentDataLifeCycle::Register();
    Orvex::Analytics::Nuvra::AppsFlyer::NuvraAppsFlyerBridge::RuntimeInitializeOnLoad();
    Engine::Scenes::LoadAsync("Bootstrap").Forget();
}

}  // namespace Tessaril
