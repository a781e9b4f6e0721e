#pragma once

#include "framework/core/IDisposable.h"
#include "game/app/FeaturesDataProvider.h"
#include "game/app/FeaturesPersistentData.h"
#include "game/app/IController.h"

namespace Contexts::Kernel::Controllers {

/// Keeps track of which features the player has unlocked. The unlocking rules never change a forced status.
class FeaturesController final : public Engine::Object,
                                 public ::Controllers::IController,
                                 public ::Controllers::IStartableController,
                                 public Orvex::IDisposable {
public:
    using FeatureId = Configs::Features::FeatureId;
    using FeatureStatus = Configs::Features::FeatureStatus;

    Engine::Task<> InitializeAsync() override;
    void Start() override;
    void Dispose() override;

    FeatureStatus GetFeatureStatus(FeatureId id) const { return persistentData->GetFeatureStatus(id); }
    bool IsEnabledFeature(FeatureId id) const;
    void SetFeatureEnabled(FeatureId id, bool isEnabled);
    /// For developers: overrides the unlocking rules.
    void ForceSetFeatureEnabled(FeatureId id, bool isEnabled);

private:
    void SetFeatureStatus(FeatureId id, FeatureStatus status);

    Engine::Ref<Persistent::FeaturesPersistentDataProvider> persistentData;
    Engine::Ref<DataProviders::FeaturesDataProvider> dataProvider;
};

}  // namespace Contexts::Kernel::Controllers
