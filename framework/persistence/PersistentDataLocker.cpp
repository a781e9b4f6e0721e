/*
 * Keeps a list of lock handles and lets saves through again once that list is empty. Disposing a
 * handle leads to Handle_Disposed, which removes its entry by id; removing the last one writes the
 * dirty records and then raises Unlocked. Unlock takes the same path, while UnlockAll bypasses it
 * by clearing the list.
 */
#include "framework/persistence/PersistentDataLocker.h"

#include "engine/files/FileWriter.h"
#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "framework/persistence/PersistentDataLifeCycle.h"
#include "framework/persistence/PersistentDataManager.h"

#include <algorithm>
#include <stdexcept>

namespace Orvex::PersistentData {
namespace {

namespace Trace = Core::Logging::Trace;
constexpr std::string_view Tag = "PersistentDataLocker";

}  // namespace

Engine::Subscription PersistentDataLocker::Lock() {
    const int lockId = ++lastLockId;
    const Engine::Subscription handle([lockId] { Singleton()->Handle_Disposed(lockId); });
    if (!IsLocked()) {
        // Runs while the list is still empty, since SaveImmediate writes nothing once IsLocked()
        // is true. Changes made before the lock are thus stored apart from those made under it.
        PersistentDataLifeCycle::Singleton()->SaveAll();
        Locked();
    }
    handles.push_back({lockId, handle});
    Trace::Verbose(Tag, Engine::Format("Locked (handles: {0}).", handles.size()));
    return handle;
}

void PersistentDataLocker::Unlock(const Engine::Subscription& handle) {
    const auto found = std::ranges::find(handles, handle, &LockHandle::handle);
    if (found == handles.end()) throw std::logic_error("Lock handle is invalid");
    // Disposing erases the list entry that holds `found->handle`, so the call goes through a copy
    // that outlives the entry.
    auto copy = found->handle;
    copy.Dispose();
}

void PersistentDataLocker::UnlockAll() {
    Trace::Verbose(Tag, "Unlocked.");
    // A handle that a caller still owns finds no entry with its id afterwards, so disposing it
    // later changes nothing.
    handles.clear();
    SaveDirtyProviders();
    Unlocked();
}

void PersistentDataLocker::Handle_Disposed(int lockId) {
    if (std::erase_if(handles, [&](const auto& other) { return other.lockId == lockId; }) == 0) return;
    Trace::Verbose(Tag, Engine::Format("Unlocked (handles: {0}).", handles.size()));
    if (IsLocked()) return;
    SaveDirtyProviders();
    Unlocked();
}

void PersistentDataLocker::SaveDirtyProviders() {
    const auto manager = PersistentDataManager::Singleton();
    if (!manager->IsInitialized()) return;
    // Spans the whole loop and ends when this method returns, so both callers raise Unlocked after
    // the transaction is over.
    const Engine::FileWriter::WriteTransaction transaction;
    for (const auto& provider : manager->Providers()) {
        if (provider->IsDirty()) SaveNoThrow(*provider);
    }
}

}  // namespace Orvex::PersistentData
