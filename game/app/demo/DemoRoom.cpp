#include "game/app/demo/DemoRoom.h"

#include "framework/audio/Melodane.h"
#include "framework/forms/FormManager.h"
#include "game/app/demo/SettingsWindow.h"

namespace Contexts::Demo {

using Orvex::FormManagement::FormManager;

namespace {

/// Goes on while contexts change.
void PlayMusic() {
    static Orvex::MelodaneSystem::AudioSourceHandler music;
    if (!music.Source()) music = Orvex::MelodaneSystem::Melodane::Singleton()->Play("Music/Ambient", true);
}

}  // namespace

void DemoRoom::Start() {
    PlayMusic();
    for (const auto& event : liveEvents) event->Plan();
    settings->Clicked().Subscribe(this, [] { OpenForm<SettingsWindow>(*FormManager::Singleton()); });
    wallet->Clicked().Subscribe(this, [] { OpenForm<WalletWindow>(*FormManager::Singleton()); });
    events->Clicked().Subscribe(this, [] { OpenForm<EventsWindow>(*FormManager::Singleton()); });
}

}  // namespace Contexts::Demo
