#include "game/app/FeaturesController.h"

#include "framework/events/EventRouter.h"
#include "framework/persistence/PersistentDataManager.h"
#include "game/shared/CommonEvents.h"

namespace Contexts::Kernel::Controllers {

Engine::Task<> FeaturesController::InitializeAsync() {
    dataProvider = DataProviders::Get<DataProviders::FeaturesDataProvider>();
    co_await Orvex::PersistentData::LoadOrResetAsync(persistentData);
}

void FeaturesController::Start() {
    for (const auto& trigger : dataProvider->AllFeatures()) trigger->Setup();
}

void FeaturesController::Dispose() {
    if (!dataProvider) return;  // never initialised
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
    Orvex::EventRouting::EventRouter::Singleton()->PublishNoThrow(
        CommonEvents::FeatureStatusChangedEvent{.Id = id, .Status = status, .IsEnabled = IsEnabledFeature(id)});
}

}  // namespace Contexts::Kernel::Controllers
