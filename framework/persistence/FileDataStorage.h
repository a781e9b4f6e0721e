#pragma once

#include "engine/files/Disk.h"
#include "framework/persistence/IDataStorage.h"

namespace Orvex::PersistentData::Storage {

/// One file a record, in a folder of the player's data.
///
/// Writing goes on beside the game; whoever asks for a file gets what was saved last, whether it is written already or
/// not.
class FileDataStorage : public IDataStorage {
public:
    static constexpr std::string_view SavesFolder = "PersistentData";

    explicit FileDataStorage(Engine::Disk& disk = Engine::Disk::Real()) : disk(disk) {}
    ~FileDataStorage() override;
    /// Ends what was being written together when the last run of the program was cut off. Before the first record.
    static void ResumeLastSave();

    std::optional<std::string> Load(std::string_view fullSaveName) override;
    Engine::Task<std::optional<std::string>> LoadAsync(std::string fullSaveName) override;
    void Save(std::string_view fullSaveName, std::string_view bytes) override;
    Engine::Task<> SaveAsync(std::string fullSaveName, std::string bytes) override;
    Engine::Task<bool> IsSafeAsync(std::string fullSaveName) override;
    bool IsExists(std::string_view fullSaveName) override;
    void Delete(std::string_view fullSaveName) override;
    bool SetAside(std::string_view fullSaveName) override;

private:
    Engine::Disk& disk;
};

}  // namespace Orvex::PersistentData::Storage
