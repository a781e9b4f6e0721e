#include "game/meta/EquipmentDataProvider.h"

#include "framework/assets/DataLoader.h"
#include "game/shared/Lists.h"

namespace DataProviders {

Engine::Task<> EquipmentDataProvider::InitializeAsync() {
    const auto library = co_await Orvex::AssetManagement::DataLoader::Singleton()
                             ->RequireConfigAsync<Configs::Equipment::EquipmentLibrary>("EquipmentLibrary");
    const auto id = [](const auto& item) { return item->Id(); };
    allEquipment = GameUtils::ToDict(library->AllEquipment(), id);
    hats = GameUtils::ToDict(library->Hats(), id);
    capes = GameUtils::ToDict(library->Capes(), id);
    staffs = GameUtils::ToDict(library->Staffs(), id);
}

}  // namespace DataProviders
