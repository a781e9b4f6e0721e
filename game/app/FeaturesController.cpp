#include "game/app/FeaturesController.h"

#include "framework/assets/DataLoader.h"
#include "framework/events/EventRouter.h"
#include "framework/persistence/PersistentDataManager.h"
#include "game/shared/CommonEvents.h"
#include "game/shared/Lists.h"

#include <boost/describe/enum_to_string.hpp>

namespace DataProviders {

Engine::Task<> FeaturesDataProvider::InitializeAsync() {
    library = co_await Orvex::AssetManagement::DataLoader::Singleton()
                  ->RequireConfigAsync<Configs::Features::FeaturesLibrary>("FeaturesLibrary");
    featuresDict = GameUtils::ToDict(
        library->Features(), [](const Trigger& trigger) { return trigger->Id(); },
        [](const Trigger& trigger) { return trigger; });
}

}  // namespace DataProviders

namespace Contexts::Kernel::Persistent {

using Configs::Features::FeatureId;
using Configs::Features::FeatureStatus;

FeatureStatus FeaturesPersistentDataProvider::GetFeatureStatus(FeatureId id) {
    const auto* stored = Data().Features.TryGet(std::string_view(boost::describe::enum_to_string(id, "")));
    return stored ? *stored : FeatureStatus::Pending;
}

void FeaturesPersistentDataProvider::SetFeatureStatus(FeatureId id, FeatureStatus status) {
    Data().Features.insert_or_assign(boost::describe::enum_to_string(id, ""), status);
    Save();
}

}  // namespace Contexts::Kernel::Persistent

namespace Contexts::Kernel::Controllers {

Engine::Task<> FeaturesController::InitializeAsync() {
    dataProvider = DataProviders::DataProvidersLocator::Singleton()->Get<DataProviders::FeaturesDataProvider>();
    co_await Orvex::PersistentData::LoadOrResetAsync(persistentData);
}

void FeaturesController::Start() {
    for (const auto& trigger : dataProvider->AllFeatures()) trigger->Setup();
}

void FeaturesController::Dispose() {
    if (!dataProvider) return;  // it never got as far
    for (const auto& trigger : dataProvider->AllFeatures()) trigger->Dispose();
}

bool FeaturesController::IsEnabledFeature(FeatureId id) const {
    const auto status = GetFeatureStatus(id);
    return status == FeatureStatus::Enabled || status == FeatureStatus::ForceEnabled;
}

void FeaturesController::SetFeatureEnabled(FeatureId id, bool isEnabled) {
    SetFeatureStatus(id, isEnabled ? FeatureStatus::Enabled : FeatureStatus::Pending);
}

void FeaturesController::ForceSetFeatureEnabled(FeatureId id, bool isEnabled) {
    SetFeatureStatus(id, isEnabled ? FeatureStatus::ForceEnabled : FeatureStatus::ForceDisabled);
}

void FeaturesController::SetFeatureStatus(FeatureId id, FeatureStatus status) {
    if (status == GetFeatureStatus(id)) return;
    persistentData->SetFeatureStatus(id, status);
    Orvex::EventRouting::EventRouter::Singleton()->Publish(
        CommonEvents::FeatureStatusChangedEvent{.Id = id, .Status = status, .IsEnabled = IsEnabledFeature(id)});
}

}  // namespace Contexts::Kernel::Controllers
