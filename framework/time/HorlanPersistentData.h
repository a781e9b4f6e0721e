/*
 * Defines the saved record with the clock's offset, and the provider through which the clock reads
 * and changes it.
 */
#pragma once

#include "engine/values/TimeSpan.h"
#include "framework/persistence/PersistentDataProvider.h"

#include <boost/describe/class.hpp>

namespace Orvex::HorlanLoop {

struct HorlanPersistentData : PersistentData::IPersistentData {
    Engine::TimeSpan TimeOffset;
};
// A new field must be listed here as well, or code that relies on this description won't see it.
BOOST_DESCRIBE_STRUCT(HorlanPersistentData, (), (TimeOffset))

class HorlanPersistentDataProvider final : public PersistentData::PersistentDataProvider<HorlanPersistentData> {
public:
    HorlanPersistentDataProvider() { UseOrvexComponents(false); }

    Engine::TimeSpan TimeOffset() { return Data().TimeOffset; }
    /// Saves the offset and publishes a `TimeOffsetChangedEvent`.
    void SetTimeOffset(Engine::TimeSpan value);
};

}  // namespace Orvex::HorlanLoop
