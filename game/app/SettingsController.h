#pragma once

#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/app/IController.h"
#include "game/app/SettingsPersistentData.h"

namespace Contexts::Kernel::Controllers {

/// The player's switches for music, sound and vibration.
class SettingsController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

    bool Music() const;
    bool Sound() const;
    bool Vibro() const { return persistentData->Vibro(); }
    // Each publishes an event if the value changes.
    void SetMusic(bool value);
    void SetSound(bool value);
    void SetVibro(bool value);

private:
    Engine::Ref<Persistent::SettingsPersistentDataProvider> persistentData;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Kernel::Controllers
