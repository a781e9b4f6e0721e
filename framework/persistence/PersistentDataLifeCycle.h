#pragma once

#include "engine/objects/Ref.h"
#include "engine/tasks/Waits.h"
#include "framework/core/SingletonInstance.h"
#include "framework/persistence/IPersistentDataProvider.h"

#include <vector>

namespace Orvex::PersistentData {

/// The save queue: all records changed in a frame are written together, each once, at the end of that frame.
class PersistentDataLifeCycle final : public Core::SingletonOf<PersistentDataLifeCycle> {
public:
    // Markers of the queue's phase and step in the player loop.
    struct PersistentDataUpdate {};
    struct PersistentDataSave {};
    /// Adds the queue to the player loop and to the last save before the program ends. Call once, before the first
    /// scene.
    static void Register();

    /// Queues a record. The task completes when the record has been passed to its storage, or has failed to save.
    Engine::Task<> AddToQueue(Engine::Ref<IPersistentDataProvider> provider);
    void SaveAll();

private:
    struct Entry {
        Engine::Ref<IPersistentDataProvider> provider;
        Engine::Completion<> saved;
    };
    std::vector<Entry> queue;
};

/// Saves a record immediately. Exceptions are logged, so that other records are still saved.
void SaveNoThrow(IPersistentDataProvider& provider);

}  // namespace Orvex::PersistentData
