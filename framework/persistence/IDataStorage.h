#pragma once

#include "engine/tasks/Task.h"

#include <optional>
#include <string>
#include <string_view>

namespace Orvex::PersistentData {

/// Stores serialised records under the names that an `IDataNameResolver` gives them.
class IDataStorage {
public:
    virtual ~IDataStorage() = default;

    /// Returns nothing if there is no such record, or if it can't be read; the latter is logged.
    virtual std::optional<std::string> Load(std::string_view fullSaveName) = 0;
    virtual Engine::Task<std::optional<std::string>> LoadAsync(std::string fullSaveName) = 0;
    /// Failures are logged, not thrown.
    virtual void Save(std::string_view fullSaveName, std::string_view bytes) = 0;
    virtual Engine::Task<> SaveAsync(std::string fullSaveName, std::string bytes) = 0;
    /// Waits until the last save has been written or has failed. Returns whether it would survive a crash.
    virtual Engine::Task<bool> WaitUntilSavedAsync(std::string fullSaveName) = 0;
    virtual bool IsExists(std::string_view fullSaveName) = 0;
    virtual void Delete(std::string_view fullSaveName) = 0;

    /// Keeps an unreadable record under another name, since it is about to be overwritten. Returns false if that
    /// failed.
    virtual bool BackUpDamaged(std::string_view fullSaveName) = 0;
};

}  // namespace Orvex::PersistentData
