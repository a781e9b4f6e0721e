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
    const int number = ++lastNumber;
    const Engine::Subscription handle([number] { Singleton()->Handle_Disposed(number); });
    if (!IsLocked()) {
        PersistentDataLifeCycle::Singleton()->SaveAll();
        Locked();
    }
    handles.push_back({number, handle});
    Trace::Verbose(Tag, Engine::Format("Locked (handles: {0}).", handles.size()));
    return handle;
}

void PersistentDataLocker::Unlock(const Engine::Subscription& handle) {
    const auto found = std::ranges::find(handles, handle, &LockHandle::handle);
    if (found == handles.end()) throw std::logic_error("Lock handle is invalid");
    auto held = found->handle;
    held.Dispose();
}

void PersistentDataLocker::UnlockAll() {
    Trace::Verbose(Tag, "Unlocked.");
    handles.clear();
    SaveDirtyProviders();
    Unlocked();
}

void PersistentDataLocker::Handle_Disposed(int number) {
    if (std::erase_if(handles, [&](const auto& held) { return held.number == number; }) == 0) return;
    Trace::Verbose(Tag, Engine::Format("Unlocked (handles: {0}).", handles.size()));
    if (IsLocked()) return;
    SaveDirtyProviders();
    Unlocked();
}

void PersistentDataLocker::SaveDirtyProviders() {
    const auto manager = PersistentDataManager::Singleton();
    if (!manager->IsInitialized()) return;
    const Engine::FileWriter::WriteTransaction unit;
    for (const auto& provider : manager->Providers()) {
        if (provider->IsDirty()) SaveGuarded(*provider);
    }
}

}  // namespace Orvex::PersistentData
