/*
 * Changes the saved slots and writes the record after each change; an unknown id is ignored
 * without saving.
 */
#include "framework/time/LiveOpsPersistentData.h"

namespace Orvex::HorlanLoop::LiveOps {

LiveOpsSlot LiveOpsPersistentDataProvider::Schedule(
    const std::string& id, Engine::DateTime start, Engine::DateTime end) {
    const LiveOpsSlot slot{.StartDateTime = start, .EndDateTime = end, .State = LiveOpsState::Scheduled};
    // Overwrites an existing slot together with its state, so an event that is completed can be
    // scheduled again under its id.
    Data().Slots.insert_or_assign(id, slot);
    Save();
    return slot;
}

void LiveOpsPersistentDataProvider::SetState(std::string_view id, LiveOpsState state) {
    auto* slot = Data().Slots.TryGet(id);
    if (!slot) return;
    slot->State = state;
    Save();
}

void LiveOpsPersistentDataProvider::Clear(std::string_view id) {
    if (Data().Slots.erase(id)) Save();
}

}  // namespace Orvex::HorlanLoop::LiveOps
