#include "framework/persistence/PersistentDataLifeCycle.h"

#include "engine/files/FileWriter.h"
#include "engine/frame/Application.h"
#include "engine/frame/Log.h"
#include "engine/frame/PlayerLoop.h"
#include "framework/core/ApplicationLifecycle.h"
#include "framework/persistence/PersistentDataLocker.h"

#include <algorithm>
#include <utility>

namespace Orvex::PersistentData {

namespace ApplicationLifecycle = Core::ApplicationLifecycle;

void SaveNoThrow(IPersistentDataProvider& provider) {
    Engine::Log::Guard([&] { provider.SaveImmediate(); });
}

void PersistentDataLifeCycle::Register() {
    const auto saveAll = [] { Singleton()->SaveAll(); };
    ApplicationLifecycle::AddSubSystem<PersistentDataUpdate, Engine::PlayerLoop::PostLateUpdate>();
    ApplicationLifecycle::AddChildSubSystem<PersistentDataSave, PersistentDataUpdate>(saveAll);
    Engine::Application::LastSave().Subscribe([saveAll] {
        saveAll();
        PersistentDataLocker::Singleton()->SaveDirtyProviders();  // records whose save was held back or has failed
    });
}

Engine::Task<> PersistentDataLifeCycle::AddToQueue(Engine::Ref<IPersistentDataProvider> provider) {
    auto entry = std::ranges::find(queue, provider, &Entry::provider);
    if (entry == queue.end()) entry = queue.insert(entry, {provider, {}});
    return entry->saved.GetTask();
}

void PersistentDataLifeCycle::SaveAll() {
    if (queue.empty()) return;
    const auto entries = std::exchange(queue, {});
    {
        // A price and what was bought for it are saved together, or not at all.
        const Engine::FileWriter::WriteTransaction transaction;
        for (const auto& entry : entries) {
            if (entry.provider) SaveNoThrow(*entry.provider);
        }
    }
    // After the transaction, since the resumed tasks may wait for the disk.
    for (const auto& entry : entries) entry.saved.Set();
}

}  // namespace Orvex::PersistentData
