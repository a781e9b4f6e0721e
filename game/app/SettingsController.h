#pragma once

#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "framework/persistence/PersistentDataProvider.h"
#include "game/app/IController.h"

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

struct SettingsPersistentData : Orvex::PersistentData::IPersistentData {
    // These two have always been written and never read: the mixer keeps them.
    bool Music = true;
    bool Sound = true;
    bool Vibro = true;
};
BOOST_DESCRIBE_STRUCT(SettingsPersistentData, (), (Music, Sound, Vibro))

class SettingsPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<SettingsPersistentData> {
public:
    bool Vibro() { return Data().Vibro; }
    void SetVibro(bool value) {
        Data().Vibro = value;
        Save();
    }
};

}  // namespace Contexts::Kernel::Persistent

namespace Contexts::Kernel::Controllers {

/// The player's switches for music, sound and vibration.
class SettingsController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

    bool Music() const;
    bool Sound() const;
    bool Vibro() const { return persistentData->Vibro(); }
    // Each tells everybody when it changes something.
    void SetMusic(bool value);
    void SetSound(bool value);
    void SetVibro(bool value);

private:
    Engine::Ref<Persistent::SettingsPersistentDataProvider> persistentData;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Kernel::Controllers
