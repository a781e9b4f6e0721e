#pragma once

#include "engine/values/OrderedMap.h"
#include "game/app/DataProvidersLocator.h"
#include "game/app/FeatureActivationTrigger.h"

#include <vector>

namespace DataProviders {

/// The rules that unlock the game's features.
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
