#include "game/features/quests/QuestChestConfig.h"

#include "framework/assets/DataLoader.h"

namespace DataProviders {

using Configs::Chests::QuestChestConfig;
using Configs::Chests::QuestChestsLibrary;

Engine::Task<> QuestChestsDataProvider::InitializeAsync() {
    library = co_await Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<QuestChestsLibrary>(
        "Quests/QuestChestsLibrary");
}

Engine::Ref<const QuestChestConfig> QuestChestsDataProvider::Find(const std::string& id) const {
    for (const auto& variant : Variants()) {
        if (variant->Id() == id) return variant;
    }
    return {};
}

}  // namespace DataProviders
