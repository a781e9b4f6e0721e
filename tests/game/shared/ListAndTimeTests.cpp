#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "game/app/FeatureId.h"
#include "game/shared/Hierarchy.h"
#include "game/shared/Lists.h"
#include "game/shared/Times.h"
#include "tests/engine/TestFrame.h"

namespace {

using Engine::DateTime;
using Engine::GameObject;
using Engine::TimeSpan;
using Strings = std::vector<std::string>;

TEST(GameUtils, ReadsListsWithinTheirBounds) {
    const std::vector grades{10, 20, 30};
    const std::tuple<int, int, int> cases[] = {{0, 10, 10}, {2, 30, 30}, {3, 7, 30}, {-1, 7, 7}};
    for (const auto& [index, orDefault, orLast] : cases) {
        EXPECT_EQ(GameUtils::AtIndexOrDefault(grades, index, 7), orDefault) << index;
        EXPECT_EQ(GameUtils::AtIndexOrLast(grades, index, 7), orLast) << index;
    }
    EXPECT_EQ(GameUtils::AtIndexOrLast(std::vector<std::string>(), 0, "none"), "none");
}

TEST(GameUtils, ConvertsListsToMapsAndLogsBadKeys) {
    const Engine::LogCapture log;
    const Strings items{"a1", " 2", "a3", " 5", "b4"};
    const auto letter = [](const std::string& item) { return item.substr(0, 1); };
    const auto map = GameUtils::ToDict(items, letter);
    std::string text;
    for (const auto& [key, value] : map) text += key + "=" + value + ";";
    EXPECT_EQ(text, "a=a3; = 5;b=b4;");
    EXPECT_EQ(
        log.Texts(),
        (Strings{"Invalid or dulicated key ` `", "Invalid or dulicated key `a`", "Invalid or dulicated key ` `"}));

    const auto count = [](const std::string& item) { return item[1] - '0'; };
    EXPECT_EQ(GameUtils::SumToDict(items, letter, count).at("a"), 4);
    GameUtils::ToDict(items, [](auto&) { return Configs::Features::FeatureId::Bank; }, count);
    EXPECT_EQ(log.entries.back().text, "Invalid or dulicated key `Bank`");
}

TEST(TimeSpanExtension, FormatsShortDurations) {
    const std::pair<TimeSpan, const char*> cases[] = {
        {TimeSpan(48, 0, 0), "2 d"},      {TimeSpan(48, 0, 1), "3 d"},
        {TimeSpan(47, 59, 0), "47h 59m"}, {TimeSpan(5, 30, 0), "5h 30m"},
        {TimeSpan(5, 0, 59), "5h "},      {TimeSpan(0, 4, 7), "4m 7s"},
        {TimeSpan(0, 59, 59), "59m 59s"}, {TimeSpan(0, 1, 0), "1m 0s"},
        {TimeSpan(0, 0, 59), "59s"},      {TimeSpan(), "0s"},
        {TimeSpan(-2, 0, 0), "-7200s"},
    };
    for (const auto& [span, text] : cases) EXPECT_EQ(TimeSpanExtension::Convert(span), text);
}

TEST(TimeUtils, KeepsNotificationsOutOfTheNight) {
    const auto at = [](int hour, int minute, int second) { return DateTime(2024, 2, 29, hour, minute, second); };
    EXPECT_EQ(TimeUtils::FixSilentTimeOfDay(at(8, 59, 59)), at(9, 0, 0));
    EXPECT_EQ(TimeUtils::FixSilentTimeOfDay(at(0, 0, 0)), at(9, 0, 0));
    EXPECT_EQ(TimeUtils::FixSilentTimeOfDay(at(9, 0, 0)), at(9, 0, 0));
    EXPECT_EQ(TimeUtils::FixSilentTimeOfDay(at(23, 30, 0)), at(23, 30, 0));
    const DateTime local(2024, 2, 29, 3, 0, 0, DateTime::Kind::Local);
    EXPECT_EQ(TimeUtils::FixSilentTimeOfDay(local).GetKind(), DateTime::Kind::Local);
    EXPECT_EQ(TimeUtils::SetTimeOfDay(at(3, 4, 5), TimeSpan(24, 0, 0)), DateTime(2024, 3, 1));
}

TEST(GameUtils, HandlesSceneObjects) {
    Engine::Scenes::Create("Test");
    const auto root = GameObject::Create("Canvas");
    const auto panel = GameObject::Create("Panel", root);
    const auto button = GameObject::Create("Button", panel);
    EXPECT_EQ(GameUtils::GetNamesInHierarchy(*root), "Canvas");
    EXPECT_EQ(GameUtils::GetNamesInHierarchy(*button), "Canvas/Panel/Button");
    EXPECT_EQ(GameUtils::GetNamesInHierarchy(button->GetTransform()), "Canvas/Panel/Button/[Transform]");

    GameUtils::DisableAllChildern(*root);
    EXPECT_FALSE(panel->IsActive());
    EXPECT_TRUE(button->IsActive());

    const Engine::Ref<Engine::Component> component(&button->GetTransform());
    GameUtils::SafeDestroyGo(component);
    GameUtils::SafeDestroyGo(component);
    Engine::RunFrame();
    EXPECT_FALSE(button);
    GameUtils::SafeDestroyGo(component);
    GameUtils::SafeDestroyGo(button);
    Engine::Scenes::UnloadAll();
}

}  // namespace
