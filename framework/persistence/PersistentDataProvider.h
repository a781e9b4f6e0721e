#pragma once

#include "engine/objects/Object.h"
#include "engine/values/NameOf.h"
#include "framework/persistence/IDataNameResolver.h"
#include "framework/persistence/IDataSerializer.h"
#include "framework/persistence/IDataStorage.h"
#include "framework/persistence/IPersistentDataProvider.h"

#include <concepts>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

namespace Orvex::PersistentData {

/// The part of a record provider that doesn't depend on the record's class.
class RecordProvider : public Engine::Object, public IPersistentDataProvider {
public:
    /// The record's name in its storage.
    std::string SaveName() const;

    const IDataSerializer& Serializer() const final;
    IDataStorage& Storage() const final;
    const IDataNameResolver& NameResolver() const final;
    /// Loads the record if necessary, so the result is always true.
    bool IsLoaded() final;
    bool IsExists() const final;
    /// Whether a save is being held back or has failed.
    bool IsDirty() const final { return isDirty; }

    /// Reads the stored record, or creates and saves a default one. Throws if the stored one can't be parsed; it is
    /// then kept under another name before a new one is written.
    void Load() final;
    /// Same, but keeps the record in memory if a save or reset is unwritten, or comes during the load.
    Engine::Task<> LoadAsync() final;

    /// Queues the record to be written at the end of this frame, only once however often this is called. Call it after
    /// every change.
    void Save() final;
    /// Saves immediately, unless saves are held back by `PersistentDataLocker`.
    void SaveImmediate() final;
    /// Waits until the last save has been written or has failed, and returns whether it would survive a crash. Also
    /// waits while saves are held back.
    Engine::Task<bool> WaitUntilSavedAsync();
    /// Resets the record to its defaults and saves it.
    void ResetData() final;
    /// Deletes the stored record, but not the one in memory.
    void DeleteSave() final;

protected:
    RecordProvider() = default;
    /// For the framework's own records: uses JSON, files and the prefix "Orvex.", whatever the game has chosen for its
    /// records. If `mayFollowManager`, `PersistentDataSettings` can select the game's choice instead.
    void UseOrvexComponents(bool mayFollowManager = true);
    /// Replaces the record with a default one and saves it.
    void CreatePersistentData();

    // Null: the manager's is used.
    std::unique_ptr<const IDataSerializer> serializer;
    std::unique_ptr<IDataStorage> storage;
    std::unique_ptr<const IDataNameResolver> nameResolver;

private:
    virtual std::string_view DataType() const = 0;
    virtual bool HasData() const = 0;
    virtual void CreateData() = 0;
    virtual bool ReadData(std::string_view bytes) = 0;
    virtual std::string WriteData() const = 0;

    void ReadOrCreate(const std::optional<std::string>& bytes);
    bool Read(std::string_view bytes, const std::string& name);

    int requestedSaves = 0;
    int completedSaves = 0;  // how many of them have reached the storage
    bool isDirty = false;
    bool isStoredDamaged = false;
};

/// The owner of one record: loads it, gives access for changes in place, and saves it.
template <std::derived_from<IPersistentData> T>
class PersistentDataProvider : public RecordProvider {
public:
    /// The record, which is loaded first if necessary. The reference itself stays valid, but references to anything
    /// inside are outdated by every load or reset.
    T& Data() {
        if (!data) Load();
        return *data;
    }

protected:
    PersistentDataProvider() = default;

private:
    std::string_view DataType() const final { return Engine::NameOf<T>(); }
    bool HasData() const final { return data.has_value(); }
    void CreateData() final { Replace(T()); }
    bool ReadData(std::string_view bytes) final {
        auto read = Serializer().template Deserialize<T>(bytes);
        if (!read) return false;
        Replace(std::move(*read));
        return true;
    }
    void Replace(T next) { previousData = std::exchange(data, std::move(next)); }
    std::string WriteData() const final { return Serializer().Serialize(*data); }

    std::optional<T> data;
    std::optional<T> previousData;  // keeps references into the previous record valid
};

}  // namespace Orvex::PersistentData
