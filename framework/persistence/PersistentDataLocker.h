#pragma once

#include "engine/objects/Signal.h"
#include "engine/objects/Subscription.h"
#include "framework/core/SingletonInstance.h"

#include <vector>

namespace Orvex::PersistentData {

/// Holds back all saves while several changes must reach the disk together. When the last lock is released, they are
/// written as one: after a crash, either all or none of them are found.
class PersistentDataLocker final : public Core::SingletonOf<PersistentDataLocker> {
public:
    /// Dispose the handle to release the lock; destroying it does not release it.
    Engine::Subscription Lock();
    void Unlock(const Engine::Subscription& handle);
    void UnlockAll();

    int LockersCount() const { return static_cast<int>(handles.size()); }
    bool IsLocked() const { return !handles.empty(); }

    /// Saves the records that were held back or failed to save. Does nothing while locked.
    void SaveDirtyProviders();

    Engine::Signal<> Locked;
    /// Raised once everything held back has been saved.
    Engine::Signal<> Unlocked;

private:
    void Handle_Disposed(int lockId);

    struct LockHandle {
        int lockId;
        Engine::Subscription handle;
    };
    std::vector<LockHandle> handles;
    int lastLockId = 0;
};

}  // namespace Orvex::PersistentData
