/*
 * Tests the life of saved records from a provider through the manager and its storage to real
 * files in a temporary folder. The fixture restarts a whole program at will, so a test can change
 * a record, restart and look at what was kept. Its storage notes each save by name, can refuse one
 * record and delivers asynchronous loads a frame late; a replaceable disk adds faults at a chosen
 * step. `Save` only asks for a write, which happens after the frame, at the end of a lock or at
 * the end of the program, while `SaveImmediate` doesn't wait for a frame.
 */
#include "engine/files/FileWriter.h"
#include "engine/files/WholeFile.h"
#include "engine/frame/Application.h"
#include "engine/frame/Program.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "framework/persistence/FileDataStorage.h"
#include "framework/persistence/JsonDataSerializer.h"
#include "framework/persistence/PersistentDataLifeCycle.h"
#include "framework/persistence/PersistentDataLocker.h"
#include "framework/persistence/PersistentDataManager.h"
#include "tests/engine/TestFrame.h"
#include "tests/engine/files/TestFolder.h"
#include "tests/engine/files/UnreliableDisk.h"

#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Orvex::PersistentData {
namespace {

using Engine::Disk;
using Engine::LogCapture;
using Engine::Ref;
using Engine::UnreliableDisk;

// The file name comes from the type name without its "PersistentData" ending, here
// "Settings.json". Renaming the type would therefore look for another file.
struct SettingsPersistentData : IPersistentData {
    int Volume = 50;
    std::vector<int> Levels;
    BOOST_DESCRIBE_CLASS(SettingsPersistentData, (), (Volume, Levels), (), ())
};
class SettingsProvider final : public PersistentDataProvider<SettingsPersistentData> {};

struct TimePersistentData : IPersistentData {
    int Visits = 0;
    BOOST_DESCRIBE_CLASS(TimePersistentData, (), (Visits), (), ())
};
class TimeProvider final : public PersistentDataProvider<TimePersistentData> {};

/// Records the names it saves, and fails for `failingName`. Loading takes a frame.
class RecordingStorage final : public Storage::FileDataStorage {
public:
    explicit RecordingStorage(std::vector<std::string>& saved, Disk& disk) : FileDataStorage(disk), saved(saved) {}
    void Save(std::string_view name, std::string_view bytes) override {
        // The name is noted before the possible failure, so `saved` lists attempts and not
        // successes.
        saved.emplace_back(name);
        if (name == failingName) throw std::runtime_error("refused");
        FileDataStorage::Save(name, bytes);
    }
    Engine::Task<std::optional<std::string>> LoadAsync(std::string name) override {
        // `Load` runs right here, before the coroutine starts waiting. Only the result is a frame
        // late, so a save made in between is newer than the bytes that arrive.
        return ReturnNextFrame(Load(name));
    }
    std::string failingName;

private:
    // Static and with its parameter by value, so that the waiting coroutine owns the bytes and
    // doesn't depend on the storage still being there.
    static Engine::Task<std::optional<std::string>> ReturnNextFrame(std::optional<std::string> bytes) {
        co_await Engine::NextFrame();
        co_return bytes;
    }

    std::vector<std::string>& saved;
};

/// Runs a program with a folder of its own for records. `Start` also restarts it.
class SavedRecordTest : public testing::Test {
protected:
    SavedRecordTest() { Start(); }

    // Ending the old program writes the changes that still wait, so a restart keeps them even if
    // no frame has run. `disk` has to outlive the program started here; tests with a local disk
    // call `Start` again before it goes out of scope.
    void Start(Disk& disk = Disk::Real()) {
        program.reset();
        program.emplace(Engine::ProgramOptions{.window = false});
        Engine::Application::SetDataFolder(folder.path);
        PersistentDataLifeCycle::Register();
        auto newStorage = std::make_unique<RecordingStorage>(saved, disk);
        // Taken before the move, which leaves `newStorage` null. The pointer is good until the
        // next `Start`.
        storage = newStorage.get();
        PersistentDataManager::Singleton()->Initialize(nullptr, std::move(newStorage), nullptr);
        // The old program's last saves were noted in the same list and would mix with those of the
        // test.
        saved.clear();
    }
    template <class Provider>
    static Ref<Provider> Resolve() {
        return PersistentDataManager::Singleton()->ResolveProvider<Provider>();
    }
    std::filesystem::path File(std::string_view name) const { return folder.path / "PersistentData" / name; }
    std::optional<std::string> Stored(std::string_view name) const {
        // Writes may still be under way, and reading the file without this could return the
        // previous text.
        Engine::FileWriter::Flush();
        return Engine::ReadWholeFile(File(name));
    }
    void Frame() { program->Frame(0.02); }

    // Members are destroyed in reverse order. The program therefore ends first and can still write
    // into the folder, the log and `saved`.
    const Engine::TestFolder folder;
    LogCapture log;
    std::vector<std::string> saved;
    std::optional<Engine::Program> program;
    RecordingStorage* storage = nullptr;
};

TEST_F(SavedRecordTest, RecordsAreStoredUnderTheirResolvedNames) {
    const Serialization::JsonDataSerializer json(true);
    const Storage::FileDataStorage files;
    const DefaultNameResolver names;
    // The ending is cut off unless nothing would remain. The extension needs both a serializer and
    // a storage that uses files: without the serializer only the extension is missing, and without
    // the storage the name stays as it is.
    EXPECT_EQ(names.ResolveName("SettingsPersistentData", &json, &files), "Settings.json");
    EXPECT_EQ(OrvexNameResolver().ResolveName("WalletPersistentData", &json, &files), "Orvex.Wallet.json");
    EXPECT_EQ(names.ResolveName("PersistentData", &json, &files), "PersistentData.json");
    EXPECT_EQ(names.ResolveName("Progress", &json, &files), "Progress.json");
    EXPECT_EQ(names.ResolveName("SettingsPersistentData", nullptr, &files), "Settings");
    EXPECT_EQ(names.ResolveName("SettingsPersistentData", &json, nullptr), "SettingsPersistentData");

    EXPECT_TRUE(Resolve<SettingsProvider>()->IsLoaded());
    // A record without a file is written with its defaults as soon as it is used.
    EXPECT_EQ(Stored("Settings.json"), "{\n  \"Volume\": 50,\n  \"Levels\": []\n}");
    EXPECT_EQ(Resolve<SettingsProvider>(), Resolve<SettingsProvider>());
}

TEST_F(SavedRecordTest, ChangesAreWrittenOnceAfterTheirFrameAndAtTheEnd) {
    const auto settings = Resolve<SettingsProvider>();
    const auto time = Resolve<TimeProvider>();
    settings->Data().Volume = 1;
    time->Data().Visits = 1;
    // Drops the saves of the defaults made on first use.
    saved.clear();
    settings->Save();
    time->Save();
    settings->Save();
    EXPECT_TRUE(saved.empty());
    // The first frame writes each record once, in the order of the first requests, although
    // `settings` asked twice. The second frame shows that nothing is left to write.
    Frame();
    Frame();
    EXPECT_THAT(saved, testing::ElementsAre("Settings.json", "Time.json"));

    time->Data().Visits = 2;
    time->Save();
    // No frame has run since the last `Save`, so the value 2 can only come from the write at the
    // end of the program.
    Start();
    EXPECT_EQ(Resolve<TimeProvider>()->Data().Visits, 2);
    EXPECT_EQ(Resolve<SettingsProvider>()->Data().Volume, 1);
}

TEST_F(SavedRecordTest, AFailingRecordDoesNotStopTheOthers) {
    Resolve<SettingsProvider>()->Save();
    Resolve<TimeProvider>()->Save();
    storage->failingName = "Settings.json";
    log.entries.clear();
    Frame();
    EXPECT_EQ(saved.back(), "Time.json");
    EXPECT_THAT(log.Texts(), testing::ElementsAre(testing::HasSubstr("refused")));
}

TEST_F(SavedRecordTest, TheLockDelaysWriting) {
    auto& locker = *PersistentDataLocker::Singleton();
    const auto settings = Resolve<SettingsProvider>();
    const auto time = Resolve<TimeProvider>();
    // Uses both records before the list is cleared, so that their first saves don't appear among
    // the expected ones.
    settings->Data();
    time->Data();
    saved.clear();
    locker.Locked.Subscribe([&] { saved.push_back("locked"); });
    locker.Unlocked.Subscribe([&] { saved.push_back("unlocked"); });

    time->Save();
    // The first lock writes what already waits, which is why "Time.json" comes before "locked".
    // The second lock only adds to the count and raises no event.
    auto first = locker.Lock();
    auto second = locker.Lock();
    settings->Save();
    settings->Save();
    time->ResetData();
    Frame();
    EXPECT_TRUE(settings->IsDirty());
    first.Dispose();
    // Disposing again has no effect. If it counted twice, the second lock would be lifted here and
    // the records written too early.
    first.Dispose();
    EXPECT_THAT(saved, testing::ElementsAre("Time.json", "locked"));
    EXPECT_THROW(locker.Unlock(first), std::logic_error);
    // Releasing the last lock writes both records, each once and in the order of their first
    // change under the lock, and only then reports "unlocked".
    locker.Unlock(second);
    EXPECT_THAT(saved, testing::ElementsAre("Time.json", "locked", "Settings.json", "Time.json", "unlocked"));
    EXPECT_FALSE(settings->IsDirty());

    auto third = locker.Lock();
    locker.UnlockAll();
    // `UnlockAll` has already ended this lock. Disposing is still allowed and reports nothing
    // more, while an explicit `Unlock` throws.
    third.Dispose();
    EXPECT_THROW(locker.Unlock(third), std::logic_error);
    EXPECT_EQ(std::ranges::count(saved, "unlocked"), 2);
}

TEST_F(SavedRecordTest, UnreadableFilesAreSetAsideBeforeTheyAreOverwritten) {
    // One file is cut off in the middle of an object, and the other is a directory that can't be
    // read as a file at all.
    Engine::WriteWholeFile(File("Settings.json"), "{\"Volume\": 9");
    std::filesystem::create_directories(File("Time.json"));
    const auto settings = Resolve<SettingsProvider>();
    EXPECT_THROW(settings->Load(), std::runtime_error);
    EXPECT_EQ(Stored("Settings.json"), "{\"Volume\": 9");
    log.entries.clear();
    // Failing to load leaves the file alone. Only now, when defaults would overwrite it, is it
    // renamed.
    settings->ResetData();
    EXPECT_EQ(Stored("Settings.json.damaged"), "{\"Volume\": 9");
    EXPECT_EQ(settings->Data().Volume, 50);
    EXPECT_EQ(log.entries.size(), 1u);

    EXPECT_EQ(Resolve<TimeProvider>()->Data().Visits, 0);
    EXPECT_TRUE(std::filesystem::is_directory(File("Time.json.damaged")));

    Engine::WriteWholeFile(File("Settings.json"), "{");
    EXPECT_THROW(settings->Load(), std::runtime_error);
    settings->DeleteSave();
    settings->SaveImmediate();
    EXPECT_TRUE(settings->IsExists()) << "the damaged file is deleted, so there is nothing to set aside";

    EXPECT_TRUE(Stored("Settings.json"));
    // A blank file holds no record and gives no error on loading. It is replaced by a new file all
    // the same, so its old content is set aside too, under the next free name.
    Engine::WriteWholeFile(File("Settings.json"), " ");
    settings->Load();
    EXPECT_NE(Stored("Settings.json"), " ");
    EXPECT_EQ(Stored("Settings.json.damaged"), "{\"Volume\": 9") << "the file that was set aside first is kept";
    EXPECT_EQ(Stored("Settings.json.damaged2"), " ");
}

TEST_F(SavedRecordTest, FailedWritesAreRetriedUntilTheySucceed) {
    const auto settings = Resolve<SettingsProvider>();
    const auto time = Resolve<TimeProvider>();
    settings->Data(), time->Data();
    // The file must be on disk before it is removed; a late write could otherwise put it back and
    // get in the way of the directory.
    Engine::FileWriter::Flush();
    std::filesystem::remove(File("Settings.json"));
    // A file can't take the place of a directory that isn't empty, so every write of this record
    // fails until the directory is removed.
    std::filesystem::create_directories(File("Settings.json/in the way"));
    log.entries.clear();
    settings->Data().Volume = 1;
    settings->Save();
    for (int visits = 1; visits <= 3; ++visits) {
        time->Data().Visits = visits;
        time->Save();
        Frame();
        EXPECT_THAT(Stored("Time.json"), testing::Optional(testing::HasSubstr(std::to_string(visits))));
    }
    // Three frames have failed to write the settings, but the failure is logged once and not with
    // each retry.
    EXPECT_EQ(log.entries.size(), 1u);
    settings->Load();
    EXPECT_EQ(settings->Data().Volume, 1) << "changes that wait to be written are loaded, too";

    std::filesystem::remove_all(File("Settings.json"));
    Start();
    // Nothing has resolved the record since the restart, so the waiting change was written without
    // its provider. The comma in the expected text keeps 1 from matching 10 or 12.
    EXPECT_THAT(Stored("Settings.json"), testing::Optional(testing::HasSubstr("\"Volume\": 1,")));
    EXPECT_EQ(Resolve<TimeProvider>()->Data().Visits, 3);
}

TEST_F(SavedRecordTest, ChangesUnderOneLockAreSavedTogetherOrNotAtAll) {
    int steps = 0;
    for (const auto fault : {UnreliableDisk::Fault::Fails, UnreliableDisk::Fault::LosesPower}) {
        bool wentWrong = true;
        // Moves the fault one disk step further with each round and stops after the first round
        // that ends before reaching it.
        for (int step = 0; wentWrong; ++step, ++steps) {
            const auto change = [](int value) {
                auto lock = PersistentDataLocker::Singleton()->Lock();
                Resolve<SettingsProvider>()->Data().Volume = value;
                Resolve<SettingsProvider>()->Save();
                Resolve<TimeProvider>()->Data().Visits = value;
                Resolve<TimeProvider>()->Save();
                lock.Dispose();
            };
            Start();
            change(1);
            UnreliableDisk disk(step, fault);
            Start(disk);
            change(2);
            Start();
            // Asked after the restart, because the end of the program uses the disk as well.
            wentWrong = disk.WentWrong();
            const int found = Resolve<SettingsProvider>()->Data().Volume;
            // Both records must be from the same side of the change. The old value 1 is accepted
            // only if the disk did fail.
            EXPECT_EQ(Resolve<TimeProvider>()->Data().Visits, found) << "step " << step;
            EXPECT_TRUE(found == 2 || (wentWrong && found == 1)) << "step " << step << ": " << found;
            // Another restart checks that the first one left a settled state behind and not one
            // that changes again.
            Start();
            EXPECT_EQ(Resolve<TimeProvider>()->Data().Visits, found) << "step " << step;
        }
    }
    EXPECT_GT(steps, 30) << "every write of both records and of their journal";
}

TEST_F(SavedRecordTest, LoadingAgainReplacesUnsavedChanges) {
    const auto settings = Resolve<SettingsProvider>();
    // The reference stays valid because loading fills the existing object. The 1 is lost, since no
    // `Save` was called for it.
    auto& data = settings->Data();
    data.Volume = 1;
    const auto loaded = settings->LoadAsync();
    while (!loaded.IsEnded()) Frame();
    EXPECT_EQ(data.Volume, 50);
    settings->DeleteSave();
    EXPECT_FALSE(settings->IsExists());
    EXPECT_EQ(data.Volume, 50);
}

TEST_F(SavedRecordTest, ReferencesIntoTheDataSurviveAReset) {
    const auto settings = Resolve<SettingsProvider>();
    settings->Data().Levels = {1, 2};
    int& level = settings->Data().Levels.front();
    settings->ResetData();
    // Writes to an element of the old list, which the reset must not have freed. The new list
    // stays empty.
    level = 3;
    EXPECT_TRUE(settings->Data().Levels.empty());
}

TEST_F(SavedRecordTest, ChangesSavedBeforeOrDuringLoadingAreKept) {
    const auto settings = Resolve<SettingsProvider>();
    int volume = 0;
    // Runs four rounds with the volumes 1 to 4: each way of saving, once before and once during
    // loading. The loaded bytes may be older than the change and must not replace it.
    for (const auto save : {&RecordProvider::Save, &RecordProvider::SaveImmediate}) {
        const auto change = [&] {  // as code does that runs before the record's owner is ready
            settings->Data().Volume = ++volume;
            ((*settings).*save)();
        };
        for (const bool isBefore : {true, false}) {
            if (isBefore) change();
            const auto loaded = settings->LoadAsync();
            if (!isBefore) change();
            while (!loaded.IsEnded()) Frame();
            EXPECT_EQ(settings->Data().Volume, volume);
            EXPECT_THAT(
                Stored("Settings.json"),
                testing::Optional(testing::HasSubstr(Engine::Format("\"Volume\": {0},", volume))));
        }
    }
}

TEST_F(SavedRecordTest, WaitUntilSavedAsyncIncludesASaveOfTheSameFrame) {
    const auto settings = Resolve<SettingsProvider>();
    settings->Data();
    for (const bool isFailing : {false, true}) {
        if (isFailing) storage->failingName = "Settings.json";
        settings->Save();
        // The save is still waiting for the end of the frame at this point. The result must tell
        // how that write went, not that nothing was in progress.
        const auto waiting = settings->WaitUntilSavedAsync();
        while (!waiting.IsEnded()) Frame();
        EXPECT_EQ(waiting.GetState()->result, !isFailing);
    }
}

TEST_F(SavedRecordTest, NoSequenceOfLoadsAndLocksLosesSavedChanges) {
    // The fixed seed repeats the same steps, so the number in a failure message is enough to find
    // it again.
    Engine::Random random(11);
    const int defaultVolume = SettingsPersistentData().Volume;
    int expected = defaultVolume;
    std::vector<Engine::Subscription> locks;
    const auto unlock = [&] {
        locks.back().Dispose();
        locks.pop_back();
    };
    for (int step = 0; step < 2000; ++step) {
        // Resolved anew in each step, because a restart replaces the manager and its providers.
        const auto settings = Resolve<SettingsProvider>();
        const int chosen = random.Range(0, 40);
        if (chosen < 10) {
            // Each value is used once and never equals the default 50, so an outdated record can't
            // be mistaken for the current one.
            settings->Data().Volume = expected = 100 + step;
            settings->Save();
        } else if (chosen < 15) {
            // Nobody waits for the load, so it overlaps with the saves, locks and resets of the
            // following steps.
            settings->LoadAsync().Forget();
        } else if (chosen < 20) {
            locks.push_back(PersistentDataLocker::Singleton()->Lock());
        } else if (chosen < 25) {
            if (!locks.empty()) unlock();
        } else if (chosen < 26) {
            settings->ResetData();
            expected = defaultVolume;
        } else if (chosen < 27) {
            while (!locks.empty()) unlock();
            // All locks are released first, as they belong to the locker of the program that ends
            // here.
            Start();
        } else {
            Frame();
        }
        ASSERT_EQ(Resolve<SettingsProvider>()->Data().Volume, expected) << "step " << step;
    }
}

TEST_F(SavedRecordTest, ADiskFaultAtAnyStepLeavesTheOldOrTheNewRecord) {
    // Works like the test of two records under one lock, but with a single record that is written
    // by a frame.
    for (const auto fault : {UnreliableDisk::Fault::Fails, UnreliableDisk::Fault::LosesPower}) {
        bool wentWrong = true;
        for (int step = 0; wentWrong; ++step) {
            Start();
            Resolve<SettingsProvider>()->Data().Volume = 1;
            Resolve<SettingsProvider>()->SaveImmediate();
            UnreliableDisk disk(step, fault);
            Start(disk);
            Resolve<SettingsProvider>()->Data().Volume = 2;
            Resolve<SettingsProvider>()->Save();
            Frame();
            Start();
            wentWrong = disk.WentWrong();
            const int found = Resolve<SettingsProvider>()->Data().Volume;
            EXPECT_TRUE(found == 2 || (wentWrong && found == 1)) << "step " << step << ": " << found;
        }
    }
}

}  // namespace
}  // namespace Orvex::PersistentData
