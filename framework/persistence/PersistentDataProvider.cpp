/*
 * Moves a record between memory and storage and tracks whether the two agree. Both ways of loading
 * end in ReadOrCreate, which falls back to a default record. Save only queues or marks the record,
 * and SaveImmediate does the writing. The two save counters tell LoadAsync and WaitUntilSavedAsync
 * whether a change is unwritten, and isStoredDamaged makes SaveImmediate back up the stored bytes
 * before it replaces them.
 */
#include "framework/persistence/PersistentDataProvider.h"

#include "engine/tasks/Waits.h"
#include "framework/core/Trace.h"
#include "framework/persistence/FileDataStorage.h"
#include "framework/persistence/JsonDataSerializer.h"
#include "framework/persistence/PersistentDataLifeCycle.h"
#include "framework/persistence/PersistentDataLocker.h"
#include "framework/persistence/PersistentDataManager.h"
#include "framework/persistence/PersistentDataSettings.h"

namespace Orvex::PersistentData {
namespace {

namespace Trace = Core::Logging::Trace;
constexpr std::string_view Tag = "PersistentDataManager";

bool AreSavesLocked() { return PersistentDataLocker::Singleton()->IsLocked(); }

}  // namespace

// Each component is chosen by itself: with only the storage switch on, `storage` stays null and
// the manager's is used, while the JSON serialiser and OrvexNameResolver are still created here.
// Without settings, all three are created.
void RecordProvider::UseOrvexComponents(bool mayFollowManager) {
    const auto settings = mayFollowManager ? PersistentDataSettings::Singleton() : nullptr;
    if (!settings || !settings->UseDefaultSerializerForOrvexCore()) {
        serializer = std::make_unique<Serialization::JsonDataSerializer>(true);
    }
    if (!settings || !settings->UseDefaultStorageForOrvexCore()) storage = std::make_unique<Storage::FileDataStorage>();
    if (!settings || !settings->UseDefaultNameResolverForOrvexCore()) {
        nameResolver = std::make_unique<OrvexNameResolver>();
    }
}

const IDataSerializer& RecordProvider::Serializer() const {
    return serializer ? *serializer : PersistentDataManager::Singleton()->Serializer();
}
IDataStorage& RecordProvider::Storage() const {
    return storage ? *storage : PersistentDataManager::Singleton()->Storage();
}
const IDataNameResolver& RecordProvider::NameResolver() const {
    return nameResolver ? *nameResolver : PersistentDataManager::Singleton()->NameResolver();
}

std::string RecordProvider::SaveName() const {
    return NameResolver().ResolveName(DataType(), &Serializer(), &Storage());
}

bool RecordProvider::IsLoaded() {
    if (!HasData()) Load();
    return HasData();
}

bool RecordProvider::IsExists() const { return Storage().IsExists(SaveName()); }

void RecordProvider::Load() { ReadOrCreate(Storage().Load(SaveName())); }

Engine::Task<> RecordProvider::LoadAsync() {
    // The older count covers both cases when it is compared after the wait. With 3 saves requested
    // and 2 completed, 3 differs from 2. With 3 and 3, a save during the load makes it 4 requests,
    // which differs from 3 even if that save has been completed by then.
    const int savesBefore = completedSaves;
    const auto bytes = co_await Storage().LoadAsync(SaveName());
    if (requestedSaves == savesBefore) ReadOrCreate(bytes);  // otherwise it was changed before or during the load
}

void RecordProvider::ReadOrCreate(const std::optional<std::string>& bytes) {
    const auto name = SaveName();
    if (!bytes) {
        isStoredDamaged = Storage().IsExists(name);  // it exists, but can't be read
        Trace::Verbose(Tag, "Load: " + name + ". Data not found.");
        return CreatePersistentData();
    }
    Trace::Verbose(Tag, "Load: " + name + ".");
    isStoredDamaged = true;  // until it is parsed; an empty file counts as damaged, too
    // The damage flag is still set here, and also when Read throws, so the next write first backs
    // up what was stored.
    if (!Read(*bytes, name)) return CreatePersistentData();
    isStoredDamaged = false;
}

bool RecordProvider::Read(std::string_view bytes, const std::string& name) {
    try {
        return ReadData(bytes);
    } catch (const std::exception& failure) {
        throw std::runtime_error(name + ": " + failure.what());
    }
}

void RecordProvider::Save() {
    ++requestedSaves;
    if (!AreSavesLocked()) {
        PersistentDataLifeCycle::Singleton()->AddToQueue(this).Forget();
        return;
    }
    if (isDirty) return;
    Trace::Verbose(Tag, "Set Dirty: " + SaveName());
    isDirty = true;
}

void RecordProvider::SaveImmediate() {
    ++requestedSaves;
    isDirty = true;  // until the storage has accepted it
    if (AreSavesLocked()) return;
    if (!HasData()) Load();
    const auto name = SaveName();
    // Serialised before the backup and the write, so an exception here leaves the storage as it
    // was.
    const auto bytes = WriteData();
    if (isStoredDamaged) {
        // Leaves both flags set: the stored bytes are not overwritten, and a later save tries the
        // backup again.
        if (!Storage().BackUpDamaged(name)) return;
        isStoredDamaged = false;
    }
    Storage().Save(name, bytes);
    isDirty = false;
    // One write answers the requests so far: after two calls of Save, this call makes it 3
    // requested and 3 completed.
    completedSaves = requestedSaves;
    Trace::Verbose(Tag, "Save: " + name);
}

Engine::Task<bool> RecordProvider::WaitUntilSavedAsync() {
    co_await Engine::Until([] { return !AreSavesLocked(); });
    if (completedSaves != requestedSaves) co_await PersistentDataLifeCycle::Singleton()->AddToQueue(this);
    // Still dirty means that the record hasn't reached the storage, so there is nothing to ask the
    // storage about.
    if (isDirty) co_return false;
    co_return co_await Storage().WaitUntilSavedAsync(SaveName());
}

void RecordProvider::CreatePersistentData() {
    // The record must exist first. Otherwise SaveImmediate would call Load, which comes back here
    // when nothing is stored, and so on without end.
    CreateData();
    SaveImmediate();
}

void RecordProvider::ResetData() {
    Trace::Verbose(Tag, "Reset: " + SaveName());
    CreatePersistentData();
}

void RecordProvider::DeleteSave() {
    const auto name = SaveName();
    Trace::Verbose(Tag, "Delete: " + name);
    Storage().Delete(name);
}

}  // namespace Orvex::PersistentData
