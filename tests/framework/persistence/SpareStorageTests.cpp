/*
 * Covers the parts that can replace or complete the usual JSON files: an XML serializer, a storage
 * in the player's preferences and the migrator. The serializer is tested on its own with round
 * trips and unusual input. The other tests run in a program with its own folder. The migration
 * test runs the migrator three times in that program and follows its progress through two global
 * variables, the log and the record file.
 */
#include "engine/files/FileWriter.h"
#include "engine/frame/Application.h"
#include "engine/frame/Program.h"
#include "engine/tasks/Waits.h"
#include "framework/persistence/Migrator.h"
#include "framework/persistence/PersistentDataManager.h"
#include "framework/persistence/PlayerPrefsDataStorage.h"
#include "framework/persistence/XmlDataSerializer.h"
#include "tests/engine/TestFrame.h"
#include "tests/engine/files/TestFolder.h"

#include <fstream>
#include <sstream>

namespace Orvex::PersistentData {
namespace {

using Strings = std::vector<std::string>;

struct Nested {
    bool IsOn = false;
    double Share = 0;

    BOOST_DESCRIBE_CLASS(Nested, (), (IsOn, Share), (), ())
};

struct MixedPersistentData : IPersistentData {
    std::string Text;
    std::optional<int> Missing;
    std::vector<Nested> List;
    std::map<std::string, int> Counts;

    BOOST_DESCRIBE_CLASS(MixedPersistentData, (), (Text, Missing, List, Counts), (), ())
};

TEST(XmlDataSerializer, ReadsWhatItWrites) {
    const Serialization::XmlDataSerializer xml;
    MixedPersistentData data;
    // Values are stored in attributes, where an XML parser turns plain tabs and line breaks into
    // spaces. They and the outer spaces survive only if the writer escapes them properly.
    data.Text = " <\"&'>\n\täß ";
    data.List = {{true, 0.1}, {false, -2e30}};
    data.Counts = {{"Currency/Soft", 5}, {"", -1}};
    const auto read = xml.Deserialize<MixedPersistentData>(xml.Serialize(data));
    ASSERT_TRUE(read);
    // The records have no comparison of their own, so their texts are compared. This also covers
    // `Missing`, which has no value.
    EXPECT_EQ(xml.Serialize(*read), xml.Serialize(data));
    EXPECT_EQ(read->Text, data.Text);
    EXPECT_EQ(read->Counts, data.Counts);
    EXPECT_EQ(read->List[1].Share, -2e30);

    // Blank input means that there is no record. Text that is cut off or has an unknown root
    // element is an error.
    EXPECT_FALSE(xml.Deserialize<MixedPersistentData>(" \n"));
    EXPECT_THROW(xml.Deserialize<MixedPersistentData>("<object><text"), ArgumentException);
    EXPECT_THROW(xml.Deserialize<MixedPersistentData>("<script/>"), ArgumentException);
    std::string deep;
    // Half a million nested elements would exhaust the stack of a reader that calls itself for
    // each level. It has to refuse them with an ordinary exception.
    for (int i = 0; i < 500'000; ++i) deep += "<list>";
    for (int i = 0; i < 500'000; ++i) deep += "</list>";
    EXPECT_THROW(xml.Deserialize<MixedPersistentData>(deep), ArgumentException);
}

TEST(XmlDataSerializer, DoesNotExpandEntities) {
    const Engine::TestFolder folder;
    folder.Write("secret", "secret");
    // The document type is accepted, but the reference stays in the text as "&e;" and the file it
    // points to is not read in.
    const auto read = Serialization::XmlDataSerializer().Deserialize<MixedPersistentData>(
        "<!DOCTYPE object [<!ENTITY e SYSTEM \"file://" + (folder.path / "secret").string() +
        "\">]><object><text name=\"Text\" value=\"&e;\"/></object>");
    ASSERT_TRUE(read);
    EXPECT_EQ(read->Text, "&e;");
}

/// Runs a program with a folder of its own for files.
class SpareStorages : public testing::Test {
protected:
    // The members, and with them the program, exist before this body runs.
    SpareStorages() {
        Engine::Application::SetDataFolder(folder.path);
        PersistentDataManager::Singleton()->Initialize(nullptr, nullptr, nullptr);
    }

    // Declared before the program and therefore destroyed after it, so the folder and the log are
    // still there when it ends.
    const Engine::TestFolder folder;
    const Engine::LogCapture log;
    Engine::Program program{{.window = false}};
};

TEST_F(SpareStorages, PreferencesCanStoreRecords) {
    Storage::PlayerPrefsDataStorage storage;
    // Without a serializer the name gets no extension. The storage takes the text as it is and
    // doesn't interpret it.
    const auto name = DefaultNameResolver().ResolveName("MixedPersistentData", nullptr, &storage);
    EXPECT_FALSE(storage.Load(name));
    storage.Save(name, "{\"Text\": \"ä\"}");
    EXPECT_EQ(storage.Load(name), "{\"Text\": \"ä\"}");
    storage.Delete(name);
    EXPECT_FALSE(storage.IsExists(name));
}

// The migrator creates the migrations from their types alone, so the test can reach them only
// through globals.
Strings migrated;
bool fails = false;

// The overrides are private, but callable through `IMigration`. This migration needs a frame,
// which shows that the migrator waits for it.
class First final : public IMigration {
    int Version() const override { return 1; }
    Engine::Task<> MigrateAsync() override {
        co_await Engine::NextFrame();
        migrated.push_back("first");
    }
};

class Second final : public IMigration {
    int Version() const override { return 2; }
    Engine::Task<> MigrateAsync() override {
        // The co_return below makes this a coroutine, so the exception is kept in the task and
        // reaches the migrator when it awaits the result.
        if (fails) throw std::runtime_error("no luck");
        migrated.push_back("second");
        co_return;
    }
};

TEST_F(SpareStorages, MigrationsRunOnceAndFailedOnesAreRetried) {
    const auto run = [this] {
        auto& migrator = *Migrator::Singleton();
        migrator.RegisterMigration<First>();
        migrator.RegisterMigration<Second>();
        const auto task = migrator.MigrateAsync();
        while (!task.IsEnded()) program.Frame(0.02);  // files are read on another thread
        // Hands over the names and empties the list, so each run reports only its own migrations.
        return std::exchange(migrated, {});
    };
    const auto record = [this] {
        Engine::FileWriter::Flush();
        std::ostringstream text;
        // If the file is missing, nothing is inserted and the result is an empty text.
        text << std::ifstream(folder.path / "PersistentData/Orvex.Migrator.json").rdbuf();
        return text.str();
    };
    fails = true;
    EXPECT_EQ(run(), Strings{"first"});
    // The success is stored although a later migration failed in the same run, so the retry starts
    // with "Second" only.
    EXPECT_THAT(record(), testing::HasSubstr("\"First\""));
    EXPECT_THAT(record(), testing::Not(testing::HasSubstr("\"Second\"")));
    fails = false;
    EXPECT_EQ(run(), Strings{"second"});  // both are still registered, as the log says
    EXPECT_EQ(
        log.Texts(), (Strings{
                         "no luck", "Migrator: Migration of type \"First\" is already registered.",
                         "Migrator: Migration of type \"Second\" is already registered."}));
    EXPECT_THAT(record(), testing::HasSubstr("\"Second\""));
    EXPECT_EQ(run(), Strings{});
}

}  // namespace
}  // namespace Orvex::PersistentData
