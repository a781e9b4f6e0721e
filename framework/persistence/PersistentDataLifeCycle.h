#pragma once

#include "engine/objects/Ref.h"
#include "engine/tasks/Waits.h"
#include "framework/core/SingletonInstance.h"
#include "framework/persistence/IPersistentDataProvider.h"

#include <vector>

namespace Orvex::PersistentData {

/// The save queue: what was changed in a frame is written once and together, after everything else of that frame.
class PersistentDataLifeCycle final : public Core::SingletonOf<PersistentDataLifeCycle> {
public:
    // The steps of the frame in which it works.
    struct PersistentDataUpdate {};
    struct PersistentDataSave {};
    /// Joins the frame, and the program's last save. Once, before the first scene.
    static void Register();

    /// The task ends when the record has been written.
    Engine::Task<> AddToQueue(Engine::Ref<IPersistentDataProvider> provider);
    void SaveAll();

private:
    struct Entry {
        Engine::Ref<IPersistentDataProvider> provider;
        Engine::Completion<> saved;
    };
    std::vector<Entry> queue;
};

/// Writes a record at once. What goes wrong is logged, so that the other records don't suffer from it.
void SaveGuarded(IPersistentDataProvider& provider);

}  // namespace Orvex::PersistentData
