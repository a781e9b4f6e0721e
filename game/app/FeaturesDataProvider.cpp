#include "game/app/FeaturesDataProvider.h"

#include "framework/assets/DataLoader.h"
#include "game/shared/Lists.h"

namespace DataProviders {

Engine::Task<> FeaturesDataProvider::InitializeAsync() {
    library = co_await Orvex::AssetManagement::DataLoader::Singleton()
                  ->RequireConfigAsync<Configs::Features::FeaturesLibrary>("FeaturesLibrary");
    featuresDict = GameUtils::ToDict(
        library->Features(), [](const Trigger& trigger) { return trigger->Id(); },
        [](const Trigger& trigger) { return trigger; });
}

}  // namespace DataProviders
