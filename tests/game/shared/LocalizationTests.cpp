/*
 * Checks how texts are looked up by a table name and an entry name, how their placeholders are
 * filled and what is logged on failure. The fixture writes a small table into a temporary folder
 * and makes that the content folder, so both tests read the same four texts. The first test ends
 * by expecting an empty log, while the second reads the last log line after each failed lookup.
 */
#include "engine/EngineClasses.h"
#include "engine/assets/Assets.h"
#include "engine/files/WholeFile.h"
#include "game/shared/Localization.h"
#include "tests/engine/TestFrame.h"
#include "tests/engine/files/TestFolder.h"

namespace {

using Engine::LocalizedString;
using GameUtils::SafeGetLocalizedString;
using GameUtils::SafeLocalize;
using Strings = std::vector<std::string>;

class Texts : public testing::Test {
protected:
    Texts() {
        Engine::RegisterEngineClasses();
        Engine::WriteWholeFile(
            folder.path / "Assets/Bundles/Localization/Tests.texts",
            "Plain = Go\nDeep/Plain = Far\nLevel = Level {Value}\nTwo = {A} of {B:#,0}");
        Engine::Assets::SetContentFolder(folder.path);
    }
    // This body runs before the members are destroyed, so the content folder is reset while the
    // test folder still exists.
    ~Texts() override { Engine::Assets::SetContentFolder({}); }

    const Engine::TestFolder folder;
    const Engine::LogCapture log;
};

TEST_F(Texts, AreFoundByTableAndEntry) {
    EXPECT_EQ(SafeLocalize("Tests/Plain"), "Go");
    // The first slash ends the table name, so the entry here is `Deep/Plain`.
    EXPECT_EQ(SafeLocalize("Tests/Deep/Plain"), "Far");
    EXPECT_EQ(SafeLocalize("Tests/Level", 7), "Level 7");
    EXPECT_EQ(SafeLocalize("Tests/Level", std::string("seven")), "Level seven");
    // The format `#,0` groups the digits of a number, so 2000 becomes `2,000`. The string `2` in
    // the next call goes in as it is.
    EXPECT_EQ(SafeLocalize("Tests/Two", {{"A", "1"}, {"B", 2000}}), "1 of 2,000");
    EXPECT_EQ(SafeLocalize("Tests/Two", std::map<std::string, std::string>{{"A", "1"}, {"B", "2"}}), "1 of 2");
    EXPECT_TRUE(Orvex::Localization::IsLocalized("Tests/Plain"));
    // Asking whether a text exists is no failure: the empty log at the end covers this miss too.
    EXPECT_FALSE(Orvex::Localization::IsLocalized("Tests", "Nothing"));

    // The variable is kept in the string itself and gives 9. An argument of the same name in the
    // call takes precedence and gives 8.
    LocalizedString level("Tests", "Level");
    *GameUtils::GetOrAddVariable<int>(level, "Value") = 9;
    EXPECT_EQ(SafeGetLocalizedString(level), "Level 9");
    EXPECT_EQ(SafeGetLocalizedString(level, {{"Value", 8}}), "Level 8");
    EXPECT_TRUE(GameUtils::IsSmart(level));
    EXPECT_FALSE(GameUtils::IsSmart(LocalizedString("Tests", "Plain")));
    EXPECT_FALSE(GameUtils::IsSmart(LocalizedString("Tests", "Nothing")));
    EXPECT_TRUE(log.entries.empty());
}

TEST_F(Texts, AreLoggedWhenMissing) {
    // The lookup runs as the argument, before this body, so the last log entry is the one it has
    // just written.
    const auto lastLine = [&](const std::string& text) {
        EXPECT_EQ(text, "");
        return log.entries.back().text;
    };
    EXPECT_EQ(lastLine(SafeLocalize("")), "Failed to localize ``");
    EXPECT_EQ(lastLine(SafeLocalize("Tests/Nothing")), "Failed to localize `Tests/Nothing`");
    // `B` gets no value and `C` has no placeholder, so the lookup fails and the log lists the
    // arguments as they were given.
    EXPECT_EQ(
        lastLine(SafeLocalize("Tests/Two", {{"A", 1}, {"C", "x"}})),
        "Failed to localize `Tests/Two` with args `A` = `1`; `C` = `x`");
    EXPECT_EQ(lastLine(SafeGetLocalizedString({"Tests", "Nothing"})), "Failed to localize `Tests/Nothing`");
    EXPECT_EQ(lastLine(SafeGetLocalizedString({}, {{"A", 1}})), "`` is empty");
}

}  // namespace
