#pragma once

#include "engine/objects/Signal.h"
#include "engine/objects/Subscription.h"
#include "framework/core/SingletonInstance.h"

#include <vector>

namespace Orvex::PersistentData {

/// Holds all writing back while a run of changes must not reach the disk in pieces. At its end they are written as one:
/// whatever cuts the program off, all of them are found afterwards, or none.
class PersistentDataLocker final : public Core::SingletonOf<PersistentDataLocker> {
public:
    /// Disposing the handle releases it; dropping it does not.
    Engine::Subscription Lock();
    void Unlock(const Engine::Subscription& handle);
    void UnlockAll();

    int LockersCount() const { return static_cast<int>(handles.size()); }
    bool IsLocked() const { return !handles.empty(); }

    /// Writes what was held back or could not be written, unless it still is.
    void SaveDirtyProviders();

    Engine::Signal<> Locked;
    /// Everything held back has been written.
    Engine::Signal<> Unlocked;

private:
    void Handle_Disposed(int number);

    struct LockHandle {
        int number;
        Engine::Subscription handle;
    };
    std::vector<LockHandle> handles;
    int lastNumber = 0;
};

}  // namespace Orvex::PersistentData
