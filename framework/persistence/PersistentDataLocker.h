#pragma once

#include "engine/objects/Signal.h"
#include "engine/objects/Subscription.h"
#include "framework/core/SingletonInstance.h"

#include <vector>

namespace Orvex::PersistentData {

/// Holds all writing back while a run of changes must not reach the disk in pieces.
class PersistentDataLocker final : public Core::SingletonOf<PersistentDataLocker> {
public:
    /// Disposing the handle releases it; dropping it does not.
    Engine::Subscription Lock();
    void Unlock(const Engine::Subscription& handle);
    void UnlockAll();

    int LockersCount() const { return static_cast<int>(handles.size()); }
    bool IsLocked() const { return !handles.empty(); }

    Engine::Signal<> Locked;
    /// Everything held back has been written.
    Engine::Signal<> Unlocked;

private:
    void Handle_Disposed(int number);
    void SaveDirtyProviders();

    struct LockHandle {
        int number;
        Engine::Subscription handle;
    };
    std::vector<LockHandle> handles;
    int lastNumber = 0;
};

}  // namespace Orvex::PersistentData
