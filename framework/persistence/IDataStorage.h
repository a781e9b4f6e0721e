#pragma once

#include "engine/tasks/Task.h"

#include <optional>
#include <string>
#include <string_view>

namespace Orvex::PersistentData {

/// Where records lie, as bytes under the name that a resolver gave them.
class IDataStorage {
public:
    virtual ~IDataStorage() = default;

    /// Nothing when nothing is stored, or when it can't be read: the log tells which.
    virtual std::optional<std::string> Load(std::string_view fullSaveName) = 0;
    virtual Engine::Task<std::optional<std::string>> LoadAsync(std::string fullSaveName) = 0;
    /// A failure is logged and goes no further.
    virtual void Save(std::string_view fullSaveName, std::string_view bytes) = 0;
    virtual Engine::Task<> SaveAsync(std::string fullSaveName, std::string bytes) = 0;
    /// Whether what was saved last would survive the program. Ends when that is known.
    virtual Engine::Task<bool> IsSafeAsync(std::string fullSaveName) = 0;
    virtual bool IsExists(std::string_view fullSaveName) = 0;
    virtual void Delete(std::string_view fullSaveName) = 0;

    /// Keeps what can't be used, since it is about to be overwritten. False when that failed.
    virtual bool SetAside(std::string_view fullSaveName) = 0;
};

}  // namespace Orvex::PersistentData
