/*
 * Tests the path of a text from a key to the screen: a key is split into table and entry, the
 * table file supplies the message, and placeholders in it are filled from variables or arguments.
 * Further tests cover which addresses and pages are handed to the opener, and preferences that
 * outlive the program. Missing texts and unfilled placeholders throw, while broken table lines,
 * refused links and damaged preference files are logged, which the tests count with a LogCapture.
 */
#include "engine/EngineClasses.h"
#include "engine/assets/Assets.h"
#include "engine/canvas/LocalizedText.h"
#include "engine/canvas/Text.h"
#include "engine/files/WholeFile.h"
#include "engine/frame/Application.h"
#include "engine/frame/Program.h"
#include "engine/scene/Scene.h"
#include "engine/words/Links.h"
#include "engine/words/LocalizedString.h"
#include "engine/words/Preferences.h"
#include "engine/words/StringTable.h"
#include "tests/engine/TestFrame.h"
#include "tests/engine/files/TestFolder.h"

namespace Engine {
namespace {

TEST(Message, FillsNamedPlaceholders) {
    const std::map<std::string, std::string> texts = {{"Name", "Mira"}, {"Value", "1"}};
    // Doubled braces stand for literal ones, so {{{Value}}} is an opening brace, the placeholder
    // and a closing brace.
    EXPECT_EQ(FillMessage("{Name} wins {{{Value}}}", texts), "Mira wins {1}");
    EXPECT_EQ(FillMessage("Arena {Value:+1}", {{"Value", 0}}), "Arena 1");
    EXPECT_EQ(FillMessage("{Coins:#,0} and {Part:0.0%}", {{"Coins", 12345}, {"Part", 0.5}}), "12,345 and 50.0%");
    // The form before the bar is used for 1, the one after it for 2 and also for 0.
    for (const auto& [count, expected] : {std::pair(1, "1 duel"), std::pair(2, "2 duels"), std::pair(0, "0 duels")}) {
        EXPECT_EQ(FillMessage("{Value} {Value:duel|duels}", {{"Value", count}}), expected);
    }
    for (const char* broken : {"{Value}", "{", "}", "{Name"}) {
        EXPECT_THROW(FillMessage(broken, {{"Name", 1}}), FormatError) << broken;
    }
}

// Members are destroyed in reverse order, so the program ends before its folder goes. The content
// folder is already reset by then, because the destructor's body runs first.
class Words : public testing::Test {
protected:
    Words() { RegisterEngineClasses(); }
    ~Words() override { Assets::SetContentFolder({}); }

    void UseTable(std::string_view lines) {
        folder.Write("Assets/Bundles/Localization/Test.texts", lines);
        Assets::SetContentFolder(folder.path);
    }

    TestFolder folder;
    Program program{{.window = false}};
};

TEST_F(Words, KeysSplitAtTheFirstSlash) {
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"UI/A/B", "UI", "A/B"}, {"Intro", "", "Intro"}, {"/Intro", "", "/Intro"}, {"UI/", "UI", ""}, {"", "", ""}};
    for (const auto& [text, table, entry] : cases) {
        const auto key = TextKey::Parse(text);
        EXPECT_EQ(std::tie(key.table, key.entry), std::tuple(table, entry)) << text;
        EXPECT_EQ(LocalizedString::Parse(text).ToString(), std::string(text) == "UI/" ? "UI/" : text);
    }
}

TEST_F(Words, TablesReturnTextsAndThrowForMissingOnes) {
    // The key ends at the first equals sign, so a later one belongs to the text. The two
    // characters \n in the file become a line break, and spaces and the \r around a text are
    // trimmed.
    UseTable("# a comment\n\nA/B = two\\nlines = one text\r\n  Plain=  text  \nLevel = Level {Value}");
    EXPECT_EQ(StringTables::Get({"Test", "A/B"}), "two\nlines = one text");
    EXPECT_EQ(StringTables::Get({"Test", "Plain"}), "text");
    EXPECT_EQ(StringTables::Get({"Test", "Level"}, {{"Value", 7}}), "Level 7");
    EXPECT_TRUE(StringTables::HasPlaceholders({"Test", "Level"}));
    EXPECT_FALSE(StringTables::HasPlaceholders({"Test", "Plain"}));
    EXPECT_FALSE(StringTables::HasPlaceholders({"Test", "Nothing"}));
    EXPECT_THROW(StringTables::Get({"Test", "Nothing"}), MissingTextError);
    EXPECT_THROW(StringTables::Get({"Nowhere", "Plain"}), MissingTextError);
}

TEST_F(Words, ABrokenLineIsLoggedOnceAndTheOthersStillWork) {
    const LogCapture log;
    UseTable("Plain = once\nno text\nPlain = twice\nBrace = Level {Value\nLast = end");
    for (int again = 0; again < 2; ++again) {
        EXPECT_EQ(StringTables::Get({"Test", "Plain"}), "once");
        EXPECT_EQ(StringTables::Get({"Test", "Brace"}), "Level {Value");
        EXPECT_EQ(StringTables::Get({"Test", "Last"}), "end");
    }
    using testing::HasSubstr;
    EXPECT_THAT(
        log.Texts(), testing::ElementsAre(
                         HasSubstr("Test.texts:2: neither"), HasSubstr("Test.texts:3: \"Plain\""),
                         HasSubstr("Test.texts:4: \"Brace\"")));
}

TEST_F(Words, TheGamesOwnTablesLoad) {
    EXPECT_EQ(StringTables::Get(TextKey::Parse("UI/LobbyDeckForm/Card/Level"), {{"Value", "3"}}), "Level 3");
    EXPECT_TRUE(StringTables::Contains({"", "Common/Button/GoTo"}));
    EXPECT_TRUE(StringTables::Contains({"TreasureRace", "Tooltip/Overtaken"}));
}

TEST_F(Words, ReferencesKeepTheirVariables) {
    UseTable("Place = {Value}. of {All}");
    LocalizedString text("Test", "Place");
    int* value = text.GetOrAddVariable<int>("Value");
    *value = 3;
    // The pointer stays the same for a name, so it can be kept and written through; asking with
    // another type gives null.
    EXPECT_EQ(text.GetOrAddVariable<int>("Value"), value);
    EXPECT_EQ(text.GetOrAddVariable<std::string>("Value"), nullptr);
    EXPECT_EQ(text.GetText({{"All", 8}}), "3. of 8");
    EXPECT_EQ(text.GetText({{"All", 8}, {"Value", 1}}), "1. of 8");
    EXPECT_THROW(text.GetText(), FormatError);
}

TEST_F(Words, TextsOnScreenFollowTheirVariables) {
    const auto canvas = Scenes::Active()->Adopt(GameObject::CreateAsleep("canvas", true));
    const auto label = GameObject::Create("label", canvas);
    const auto text = label->AddComponent<Text>();
    const auto localized = label->AddComponent<LocalizedText>();
    localized->SetReference(LocalizedString("UI", "HeroStatsForm/LevelFull"));
    for (const int level : {3, 4}) {
        *localized->Reference().GetOrAddVariable<int>("Value") = level;
        program.Frame(0.02);
        EXPECT_EQ(text->GetText(), "Level " + std::to_string(level));
    }
    const LogCapture log;
    // The missing key is reported once, not in each frame, and the old text is cleared.
    localized->SetReference(LocalizedString("UI", "Nothing"));
    program.Frame(0.02);
    program.Frame(0.02);
    EXPECT_EQ(text->GetText(), "");
    EXPECT_EQ(log.entries.size(), 1u);
}

TEST_F(Words, OnlyWebAndMailAddressesAreOpened) {
    const LogCapture log;
    std::vector<std::string> opened;
    Links::SetOpener([&](const std::string& address) { opened.push_back(address); });
    for (const char* address : {"https://a.example/x?y=1", "HTTP://a.example", "mailto:a@b.example"}) {
        Links::Open(address);
    }
    for (const char* address : {"file:///etc/passwd", "--help", "https://", "/usr/bin/x", ""}) Links::Open(address);
    EXPECT_EQ(opened.size(), 3u);
    EXPECT_EQ(log.entries.size(), 5u);
}

TEST_F(Words, AMissingBrowserIsLogged) {
    const LogCapture log;
    const std::string path = std::getenv("PATH");
    // With PATH pointing at the test folder, which holds no programs, no browser command can be
    // found. The old value was copied first, since setenv may invalidate what getenv returned.
    setenv("PATH", folder.path.c_str(), 1);
    Links::Open("https://a.example");
    setenv("PATH", path.c_str(), 1);
    EXPECT_EQ(log.entries.size(), 1u);
}

TEST_F(Words, OnlyPagesOfTheGameAreOpenedFromTheDisk) {
    const LogCapture log;
    std::vector<std::string> opened;
    Links::SetOpener([&](const std::string& address) { opened.push_back(address); });
    Assets::SetContentFolder(folder.path);
    folder.Write("Resources/Consent/the terms.html", "");
    folder.Write("Resources/Consent/program.sh", "");
    // This file exists one level above Resources, so ../secret.html is refused for leaving that
    // folder and not for being missing.
    folder.Write("secret.html", "");
    for (const char* page : {"Consent/the terms.html", "https://a.example/terms"}) Links::OpenPage(page);
    for (const char* page : {"Consent/program.sh", "../secret.html", "/etc/passwd", "Consent/none.html", "Consent"}) {
        Links::OpenPage(page);
    }
    ASSERT_EQ(opened.size(), 2u);
    EXPECT_TRUE(opened[0].starts_with("file:///") && opened[0].ends_with("/Resources/Consent/the%20terms.html"));
    EXPECT_EQ(log.entries.size(), 5u);
}

TEST(Preferences, SurviveARestartAndABrokenFile) {
    const TestFolder folder;
    // Each run builds a program and destroys it again, so a value reaches the next run through the
    // file in the data folder.
    const auto run = [&](const std::function<void()>& work) {
        const Program program({.window = false});
        Application::SetDataFolder(folder.path);
        work();
    };
    run([] {
        Preferences::SetText("theme", "Light \"ü\"");
        Preferences::SetText("broken text", "\xff");
        Preferences::SetNumber("volume", 0.1);
        Preferences::SetNumber("gone", 1);
        Preferences::Remove("gone");
    });
    run([] {
        EXPECT_EQ(Preferences::Text("theme"), "Light \"ü\"");
        EXPECT_EQ(Preferences::Number("volume"), 0.1);
        EXPECT_EQ(Preferences::Text("volume"), std::nullopt);
        EXPECT_FALSE(Preferences::Contains("gone"));
    });
    // A cut-off object, an empty file and a million nested brackets, deep enough to exhaust the
    // stack of a parser that recurses without a limit.
    const std::string broken[] = {"{ \"theme\": ", "", "{\"theme\": " + std::string(1'000'000, '[')};
    for (const auto& bytes : broken) {
        folder.Write("Preferences.json", bytes);
        run([] {
            const LogCapture log;
            EXPECT_FALSE(Preferences::Contains("theme"));
            EXPECT_EQ(log.entries.size(), 1u);
            Preferences::SetText("theme", "Dark");
        });
        run([] { EXPECT_EQ(Preferences::Text("theme"), "Dark"); });
    }
    // Damaged files are kept under numbered names, so the third doesn't overwrite the first.
    EXPECT_EQ(ReadWholeFile(folder.path / "Preferences.json.damaged"), broken[0]);
    EXPECT_EQ(ReadWholeFile(folder.path / "Preferences.json.damaged3"), broken[2]);
}

}  // namespace
}  // namespace Engine
