#pragma once

#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"
#include "game/app/FeatureId.h"

#include <string>

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

struct FeaturesPersistentData : Orvex::PersistentData::IPersistentData {
    Engine::OrderedMap<std::string, Configs::Features::FeatureStatus> Features;  // by the feature's name
};
BOOST_DESCRIBE_STRUCT(FeaturesPersistentData, (), (Features))

class FeaturesPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<FeaturesPersistentData> {
public:
    /// Returns `Pending` if no status is saved.
    Configs::Features::FeatureStatus GetFeatureStatus(Configs::Features::FeatureId id);
    void SetFeatureStatus(Configs::Features::FeatureId id, Configs::Features::FeatureStatus status);
};

}  // namespace Contexts::Kernel::Persistent
