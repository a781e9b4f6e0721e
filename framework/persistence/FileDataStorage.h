#pragma once

#include "engine/files/Disk.h"
#include "framework/persistence/IDataStorage.h"

namespace Orvex::PersistentData::Storage {

/// Stores each record in a file of its own, in a subfolder of the player's data.
///
/// Files are written on a background thread. Loading always returns what was saved last, even if it hasn't been written
/// yet.
class FileDataStorage : public IDataStorage {
public:
    static constexpr std::string_view SavesFolder = "PersistentData";

    explicit FileDataStorage(Engine::Disk& disk = Engine::Disk::Real()) : disk(disk) {}
    ~FileDataStorage() override;
    /// Completes a group of writes that was interrupted when the program was last cut off. Call it before loading any
    /// record.
    static void ResumeLastSave();

    std::optional<std::string> Load(std::string_view fullSaveName) override;
    Engine::Task<std::optional<std::string>> LoadAsync(std::string fullSaveName) override;
    void Save(std::string_view fullSaveName, std::string_view bytes) override;
    Engine::Task<> SaveAsync(std::string fullSaveName, std::string bytes) override;
    Engine::Task<bool> WaitUntilSavedAsync(std::string fullSaveName) override;
    bool IsExists(std::string_view fullSaveName) override;
    void Delete(std::string_view fullSaveName) override;
    bool BackUpDamaged(std::string_view fullSaveName) override;

private:
    Engine::Disk& disk;
};

}  // namespace Orvex::PersistentData::Storage
