#include "game/app/installers/FirstPassInstaller.h"

#include "framework/assets/AssetManager.h"
#include "framework/audio/Melodane.h"
#include "framework/persistence/FileDataStorage.h"
#include "framework/persistence/JsonDataSerializer.h"
#include "framework/persistence/PersistentDataManager.h"

namespace Contexts::Kernel::Installers {

namespace PersistentData = Orvex::PersistentData;

Engine::Task<> FirstPassInstaller::InstallAsync() {
    co_await Orvex::AssetManagement::AssetManager::Singleton()->InitializeAsync();
    PersistentData::PersistentDataManager::Singleton()->Initialize(
        std::make_unique<PersistentData::Serialization::JsonDataSerializer>(true),
        std::make_unique<PersistentData::Storage::FileDataStorage>(), nullptr);
    co_await Orvex::MelodaneSystem::Melodane::Singleton()->InitializeAsync();
}

}  // namespace Contexts::Kernel::Installers
