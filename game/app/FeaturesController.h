#pragma once

#include "engine/values/OrderedMap.h"
#include "framework/core/IDisposable.h"
#include "framework/persistence/PersistentDataProvider.h"
#include "game/app/DataProvidersLocator.h"
#include "game/app/FeatureActivationTrigger.h"
#include "game/app/IController.h"

#include <string>

#include <boost/describe.hpp>

namespace DataProviders {

/// The rules that open the game's features.
class FeaturesDataProvider final : public Engine::Object, public IDataProvider {
public:
    using Trigger = Engine::Ref<Configs::Features::FeatureActivationTrigger>;

    Engine::Task<> InitializeAsync() override;

    const std::vector<Trigger>& AllFeatures() const { return library->Features(); }
    const Engine::OrderedMap<Configs::Features::FeatureId, Trigger>& Features() const { return featuresDict; }

private:
    Engine::Ref<Configs::Features::FeaturesLibrary> library;
    Engine::OrderedMap<Configs::Features::FeatureId, Trigger> featuresDict;
};

}  // namespace DataProviders

namespace Contexts::Kernel::Persistent {

struct FeaturesPersistentData : Orvex::PersistentData::IPersistentData {
    Engine::OrderedMap<std::string, Configs::Features::FeatureStatus> Features;  // by the feature's name
};
BOOST_DESCRIBE_STRUCT(FeaturesPersistentData, (), (Features))

class FeaturesPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<FeaturesPersistentData> {
public:
    /// Pending when none is stored.
    Configs::Features::FeatureStatus GetFeatureStatus(Configs::Features::FeatureId id);
    void SetFeatureStatus(Configs::Features::FeatureId id, Configs::Features::FeatureStatus status);
};

}  // namespace Contexts::Kernel::Persistent

namespace Contexts::Kernel::Controllers {

/// Knows which parts of the game are open to the player. What was forced open or shut is not changed by the rules.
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
    /// For developers: holds against the rules.
    void ForceSetFeatureEnabled(FeatureId id, bool isEnabled);

private:
    void SetFeatureStatus(FeatureId id, FeatureStatus status);

    Engine::Ref<Persistent::FeaturesPersistentDataProvider> persistentData;
    Engine::Ref<DataProviders::FeaturesDataProvider> dataProvider;
};

}  // namespace Contexts::Kernel::Controllers
