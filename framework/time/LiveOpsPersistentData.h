/*
 * Defines the saved slots of the live events, keyed by id, and the provider through which they are
 * read and changed. Lookups lead into the record itself, so their results show later changes and
 * mustn't be used after the slot has been erased.
 */
#pragma once

#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"
#include "framework/time/LiveOpsSlot.h"

#include <string>
#include <string_view>

namespace Orvex::HorlanLoop::LiveOps {

struct LiveOpsPersistentData : PersistentData::IPersistentData {
    Engine::OrderedMap<std::string, LiveOpsSlot> Slots;
};
BOOST_DESCRIBE_STRUCT(LiveOpsPersistentData, (), (Slots))

class LiveOpsPersistentDataProvider final : public PersistentData::PersistentDataProvider<LiveOpsPersistentData> {
public:
    LiveOpsPersistentDataProvider() { UseOrvexComponents(); }

    // Copy what you need before scheduling or clearing slots in a loop over this.
    const auto& GetSlots() { return Data().Slots; }
    /// Null when there is none.
    const LiveOpsSlot* TryGetSlot(std::string_view id) { return Data().Slots.TryGet(id); }

    // Each of these saves the record.
    LiveOpsSlot Schedule(const std::string& id, Engine::DateTime start, Engine::DateTime end);
    void SetState(std::string_view id, LiveOpsState state);
    void Clear(std::string_view id);
};

}  // namespace Orvex::HorlanLoop::LiveOps
