/*
 * Holds the mixer parameters that are to outlast a session, as a map from name to value. The
 * provider changes the map and saves straight after each change, so callers needn't save
 * themselves.
 */
#pragma once

#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"

#include <optional>
#include <string>
#include <string_view>

#include <boost/describe.hpp>

namespace Orvex::MelodaneSystem {

/// The mixer's parameters as the player has set them.
struct MelodanePersistentData : PersistentData::IPersistentData {
    Engine::OrderedMap<std::string, float> ExposedParameters;
};
BOOST_DESCRIBE_STRUCT(MelodanePersistentData, (), (ExposedParameters))

class MelodanePersistentDataProvider final : public PersistentData::PersistentDataProvider<MelodanePersistentData> {
public:
    MelodanePersistentDataProvider() { UseOrvexComponents(); }

    // This is the live map, not a copy: don't set or clear parameters while iterating over it.
    const Engine::OrderedMap<std::string, float>& GetExposedParameters() { return Data().ExposedParameters; }
    std::optional<float> TryGetExposedParameter(std::string_view name) {
        const auto* value = Data().ExposedParameters.TryGet(name);
        // Keeps a saved 0 apart from a parameter that was never saved.
        return value ? std::optional(*value) : std::nullopt;
    }
    void SetExposedParameter(const std::string& name, float value) {
        Data().ExposedParameters.insert_or_assign(name, value);
        Save();
    }
    void ClearExposedParameter(std::string_view name) {
        // Clearing a name that isn't there changes nothing, so it doesn't save.
        if (Data().ExposedParameters.erase(name)) Save();
    }
};

}  // namespace Orvex::MelodaneSystem
