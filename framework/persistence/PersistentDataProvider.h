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

/// What all record providers do, whatever their record is.
class RecordProvider : public Engine::Object, public IPersistentDataProvider {
public:
    /// The record's name in its storage.
    std::string SaveName() const;

    const IDataSerializer& Serializer() const final;
    IDataStorage& Storage() const final;
    const IDataNameResolver& NameResolver() const final;
    /// Loads the record when none is held yet.
    bool IsLoaded() final;
    bool IsExists() const final;
    /// Whether a write is being held back, or has failed.
    bool IsDirty() const final { return isDirty; }

    /// Reads the stored record, or creates and writes a default one. Throws when there is one that can't be understood;
    /// it is set aside before anything is written over it.
    void Load() final;
    /// The same, but a record for which a save was asked stays until that is written.
    Engine::Task<> LoadAsync() final;

    /// Has the record written after this frame, once however often it is called. Call it after every change.
    void Save() final;
    /// Writes at once, unless saves are held back.
    void SaveImmediate() final;
    /// Whether what was saved last would survive the program. Ends when that is known, which may take as long as
    /// somebody holds all writing back.
    Engine::Task<bool> IsSafeAsync();
    /// Back to the defaults, which are written.
    void ResetData() final;
    /// Forgets what is stored, not what is held.
    void DeleteSave() final;

protected:
    RecordProvider() = default;
    /// The framework's own records are written in one way, whatever the game has chosen for its records; the package's
    /// settings may say otherwise.
    void UseOrvexComponents(bool mayFollowManager = true);
    /// A new default record in place of the held one, which is written.
    void CreatePersistentData();

    // Unset: the manager's.
    std::unique_ptr<const IDataSerializer> serializer;
    std::unique_ptr<IDataStorage> storage;
    std::unique_ptr<const IDataNameResolver> nameResolver;

private:
    virtual std::string_view DataType() const = 0;
    virtual bool HoldsData() const = 0;
    virtual void CreateData() = 0;
    virtual bool ReadData(std::string_view bytes) = 0;
    virtual std::string WriteData() const = 0;

    void Take(const std::optional<std::string>& bytes);
    bool Read(std::string_view bytes, const std::string& name);

    int changes = 0;  // how often a save or a reset was asked for
    int written = 0;  // how many of them the storage has seen
    bool isDirty = false;
    bool isStoredDamaged = false;
};

/// The owner of one record: loads it, hands it out to be changed in place and writes it back.
template <std::derived_from<IPersistentData> T>
class PersistentDataProvider : public RecordProvider {
public:
    /// The record; loaded now when none is held. The reference stays good, what lies inside changes with every load.
    T& Data() {
        if (!data) Load();
        return *data;
    }

protected:
    PersistentDataProvider() = default;

private:
    std::string_view DataType() const final { return Engine::NameOf<T>(); }
    bool HoldsData() const final { return data.has_value(); }
    void CreateData() final { Replace(T()); }
    bool ReadData(std::string_view bytes) final {
        auto read = Serializer().template Deserialize<T>(bytes);
        if (!read) return false;
        Replace(std::move(*read));
        return true;
    }
    void Replace(T next) { replaced = std::exchange(data, std::move(next)); }
    std::string WriteData() const final { return Serializer().Serialize(*data); }

    std::optional<T> data;
    std::optional<T> replaced;  // others may still refer to what lies in it
};

}  // namespace Orvex::PersistentData
