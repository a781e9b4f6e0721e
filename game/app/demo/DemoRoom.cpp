#include "game/app/demo/DemoRoom.h"

#include "framework/forms/FormManager.h"
#include "game/app/demo/AmbientMusic.h"
#include "game/app/demo/SettingsWindow.h"
#include "game/app/demo/WalletWindow.h"

namespace Contexts::Demo {

using Orvex::FormManagement::FormManager;

void DemoRoom::Start() {
    AmbientMusic::Play();
    for (const auto& event : liveEvents) event->Plan();
    settings->Clicked().Subscribe(this, [] { OpenForm<SettingsWindow>(*FormManager::Singleton()); });
    wallet->Clicked().Subscribe(this, [] { OpenForm<WalletWindow>(*FormManager::Singleton()); });
    events->Clicked().Subscribe(this, [] { OpenForm<EventsWindow>(*FormManager::Singleton()); });
}

}  // namespace Contexts::Demo
