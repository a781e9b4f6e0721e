/*
 * An IDataStorage without a write queue of its own: saves go to the engine's preferences at once,
 * so the asynchronous calls have finished their work when they return.
 */
#pragma once

#include "framework/persistence/IDataStorage.h"

namespace Orvex::PersistentData::Storage {

/// Stores records in the program's preferences on this machine.
class PlayerPrefsDataStorage final : public IDataStorage {
public:
    // Part of the key of every record stored here. After a change, records saved under the old
    // prefix are no longer found.
    static constexpr std::string_view KeyPrefix = "PersistentData";

    std::optional<std::string> Load(std::string_view fullSaveName) override;
    Engine::Task<std::optional<std::string>> LoadAsync(std::string fullSaveName) override;
    void Save(std::string_view fullSaveName, std::string_view bytes) override;
    Engine::Task<> SaveAsync(std::string fullSaveName, std::string bytes) override;
    Engine::Task<bool> WaitUntilSavedAsync(std::string fullSaveName) override;
    bool IsExists(std::string_view fullSaveName) override;
    void Delete(std::string_view fullSaveName) override;
    bool BackUpDamaged(std::string_view fullSaveName) override;
};

}  // namespace Orvex::PersistentData::Storage
