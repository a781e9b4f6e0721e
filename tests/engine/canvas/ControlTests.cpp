/*
 * Drives buttons, groups, nested canvases, toggles and scroll views with simulated pointer and
 * wheel input, and checks the events and positions that result. Objects are added by name below
 * `root`, and the pointer helpers find them by that name. Buttons in a list append their names to
 * the shared `clicks`, which shows what got through and in which order. Tests that scroll run
 * frames before they look at where the list came to rest.
 */
#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Clip.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LinearLayout.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Toggle.h"
#include "tests/engine/CanvasTest.h"
#include "tests/engine/SetField.h"
#include "tests/engine/TestPointer.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using namespace Engine::TestPointer;
using testing::ElementsAre;
using testing::FloatNear;

namespace {

class ControlTest : public CanvasTest {
protected:
    /// Adds a scroll view of 400 × 400 with a line of buttons along `axis`, each 200 × 200.
    Ref<ScrollView> AddList(const std::string& name, Ref<GameObject> parent, int rows, int axis) {
        // With anchors and pivots in the upper left corner, an anchored position of 0 shows the
        // start of the list, and the y of a vertical list grows as it moves up towards its end.
        const auto viewport = Add(name, parent, {{0, 0}, {400, 400}});
        viewport->AddComponent<Clip>();
        const auto content = GameObject::Create(name + " content", viewport);
        const glm::vec2 upperLeft(0, 1);
        glm::vec2 size(400);
        // The other direction keeps 400. Five rows along y make the content 400 × 1000, which
        // leaves 1000 - 400 = 600 to scroll.
        size[axis] = 200 * static_cast<float>(rows);
        content->GetRect()->SetAnchors(upperLeft, upperLeft);
        content->GetRect()->SetPivot(upperLeft);
        content->GetRect()->SetSizeDelta(size);
        for (int i = 0; i < rows; ++i) {
            const auto row = Add(name + " " + std::to_string(i), content, {{0, 0}, {200, 200}});
            row->GetRect()->SetAnchors(upperLeft, upperLeft);
            row->GetRect()->SetPivot(upperLeft);
            const float offset = 200 * static_cast<float>(i);
            // y points upwards, so row 3 lies at (0, -600) in a vertical list and at (600, 0) in a
            // horizontal one.
            row->GetRect()->SetAnchoredPosition(axis == 0 ? glm::vec2(offset, 0) : glm::vec2(0, -offset));
            row->AddComponent<Button>()->Clicked().Subscribe([=, this] { clicks.push_back(row->Name()); });
        }
        // The fields are set before the view is attached, so it has its content and its one
        // direction from the start.
        auto view = Make<ScrollView>();
        SetField(*view, "content", Ref<RectTransform>(content->GetRect()));
        SetField(*view, "horizontal", axis == 0);
        SetField(*view, "vertical", axis == 1);
        return viewport->AddComponent(std::move(view)).As<ScrollView>();
    }
    static void RunUntilStill() {
        // A fixed number of frames, without a check that the motion has ended; a slower one would
        // need more.
        for (int i = 0; i < 200; ++i) RunFrame();
    }

    std::vector<std::string> clicks;
};

TEST_F(ControlTest, ButtonsCanBeClickedOnlyWhileInteractable) {
    const auto panel = Add("panel", root, {{0, 0}, {300, 300}});
    const auto group = panel->AddComponent<CanvasGroup>();
    const auto button = Add("button", panel, {{0, 0}, {100, 100}})->AddComponent<Button>();
    int count = 0;
    button->Clicked().Subscribe([&] { ++count; });
    Click("button");
    button->Click();
    EXPECT_EQ(count, 2);
    // From here on the count has to stay at 2. The group, the button's own flag and the disabled
    // component block it in turn, and each block is lifted before the next is tried.
    group->SetInteractable(false);
    EXPECT_FALSE(button->IsInteractable());
    Click("button");
    button->Click();
    group->SetInteractable(true);
    button->SetInteractable(false);
    Click("button");
    button->SetInteractable(true);
    button->SetEnabled(false);
    button->Click();
    EXPECT_EQ(count, 2);
}

TEST_F(ControlTest, AGroupCanIgnoreItsParentGroups) {
    const auto outer = Add("outer", root, {{0, 0}, {300, 300}})->AddComponent<CanvasGroup>();
    const auto inner = Add("inner", &Find("outer"), {{0, 0}, {200, 200}})->AddComponent<CanvasGroup>();
    const auto button = Add("button", &Find("inner"), {{0, 0}, {100, 100}})->AddComponent<Button>();
    button->Clicked().Subscribe([&] { clicks.push_back("button"); });
    outer->SetInteractable(false);
    outer->SetBlocksPointer(false);
    outer->SetAlpha(0.5f);
    Click("button");
    EXPECT_TRUE(clicks.empty());
    inner->SetIgnoresParentGroups(true);
    Click("button");
    EXPECT_EQ(clicks.size(), 1u);
    // Ignoring the parents doesn't free a group from its own settings.
    inner->SetInteractable(false);
    Click("button");
    EXPECT_EQ(clicks.size(), 1u);
    const auto& contents = canvas->Contents();
    std::vector<float> alphas;
    for (const auto& item : contents.Items()) alphas.push_back(contents.Alpha(item.group));
    // The items are outer, inner and button. Outer has its own 0.5; inner starts again from 1
    // because it ignores its parents, and the button takes over that 1.
    EXPECT_THAT(alphas, ElementsAre(0.5f, 1, 1));
}

TEST_F(ControlTest, NestedCanvasesLieAboveTheirParents) {
    const auto add = [&](const std::string& name, Ref<GameObject> parent, int sorting) {
        const auto object = Add(name, parent, {{0, 0}, {100, 100}});
        object->AddComponent<Canvas>()->SetSorting(sorting);
        return object;
    };
    canvas->SetSorting(5);
    add("inside", root, 0);
    // A nested canvas is sorted among its siblings, so -3 doesn't put it behind its parent, whose
    // sorting is 0.
    const auto below = add("deep inside", &Find("inside"), -3);
    const auto other = Canvas::Create("other", 6);
    add("first inside", root, -1);
    const auto names = [] {
        std::vector<std::string> all;
        for (const auto& one : Canvas::All()) all.push_back(one->GetGameObject().Name());
        return all;
    };
    EXPECT_THAT(names(), ElementsAre("canvas", "first inside", "inside", "deep inside", "other"));
    below->SetParent(&other->GetGameObject());
    EXPECT_THAT(names(), ElementsAre("canvas", "first inside", "inside", "other", "deep inside"));
    // 1 is below the 5 of `canvas`, so `other` moves to the back and takes its nested canvas
    // along.
    other->SetSorting(1);
    EXPECT_THAT(names(), ElementsAre("other", "deep inside", "canvas", "first inside", "inside"));
    other->SetSorting(5);
    EXPECT_THAT(names(), ElementsAre("canvas", "first inside", "inside", "other", "deep inside"))
        << "the newest in front";
}

TEST_F(ControlTest, TheOldToggleOfAGroupReportsFirst) {
    const auto group = root->AddComponent<ToggleGroup>();
    std::vector<std::string> events;
    const auto add = [&](const std::string& name, float x) {
        auto toggle = Make<Toggle>();
        // Set before attaching, so that "first" joins the group already switched on and reports
        // nothing for it.
        SetField(*toggle, "group", group);
        SetField(*toggle, "isOn", name == "first");
        const auto added = Add(name, root, {{x, 0}, {100, 100}})->AddComponent(std::move(toggle)).As<Toggle>();
        added->ValueChanged().Subscribe([&events, name](bool on) { events.push_back(name + (on ? " on" : " off")); });
        return added;
    };
    const auto first = add("first", -200), second = add("second", 200);
    Click("second");
    EXPECT_THAT(events, ElementsAre("first off", "second on"));
    Click("second");
    EXPECT_TRUE(second->IsOn()) << "a click doesn't switch off the chosen toggle";
    // Quiet means without events, but the group still follows: it chooses `first` and switches
    // `second` off.
    first->SetIsOnQuietly(true);
    EXPECT_EQ(group->Chosen(), first);
    EXPECT_FALSE(second->IsOn());
    group->SetAllowsNone(true);
    Click("first");
    // The list has no entry for the second click on "second" or for the quiet change. The last
    // "first off" is possible because the group now allows none.
    EXPECT_THAT(events, ElementsAre("first off", "second on", "first off"));
}

TEST_F(ControlTest, DragsOverButtonsScrollTheList) {
    const auto list = AddList("list", root, 5, 1);
    EXPECT_EQ(list->NormalizedPosition(1), 1) << "a list begins at the top";
    Click("list 0");
    EXPECT_THAT(clicks, ElementsAre("list 0"));
    Drag("list 0", {0, 300});
    RunUntilStill();
    EXPECT_THAT(clicks, ElementsAre("list 0"));
    // Following the pointer exactly would give 1 - 300 / 600 = 0.5; the limit leaves some
    // tolerance.
    EXPECT_LT(list->NormalizedPosition(1), 0.6f);

    // Farther than the whole range of 600, and checked before further frames run, while the
    // content is still out of bounds.
    Drag("list 3", {0, -1500});
    EXPECT_LT(list->Content().AnchoredPosition().y, 0) << "the list can be pulled beyond its end";
    RunUntilStill();
    EXPECT_EQ(list->Content().AnchoredPosition().y, 0) << "and springs back";

    list->SetNormalizedPosition(1, 0);
    EXPECT_EQ(list->Content().AnchoredPosition().y, 600);
    // Row 4 begins 800 down the content, so at an offset of 600 it is visible 200 below the
    // viewport's top.
    Click("list 4");
    EXPECT_EQ(clicks.back(), "list 4");
    // Code may move the content directly; the list continues from there.
    list->Content().SetAnchoredPosition({0, 300});
    RunFrame();
    EXPECT_FLOAT_EQ(list->NormalizedPosition(1), 0.5f);
    Send(WheelTurned{ScreenPositionOf("list"), {0, 1}});
    RunUntilStill();
    // One step of the wheel moves the list by about 220, from 300 to 80.
    EXPECT_THAT(list->Content().AnchoredPosition().y, FloatNear(80, 0.5f));
}

TEST_F(ControlTest, AListCanBePositionedWhileItsScaleIsZero) {
    const auto list = AddList("list", root, 5, 1);
    list->GetTransform().SetLocalScale(0);
    list->SetNormalizedPosition({0, 0.5f});
    // One frame runs at scale 0 and one after the scale is restored; the position has to survive
    // both.
    RunFrame();
    list->GetTransform().SetLocalScale(1);
    RunFrame();
    EXPECT_EQ(list->NormalizedPosition(1), 0.5f);
}

TEST_F(ControlTest, AListCanBePositionedBeforeItsLengthIsKnown) {
    for (const bool byCode : {false, true}) {
        const auto list = AddList("list", root, 5, 1);
        auto& content = list->Content();
        content.GetGameObject().AddComponent<VerticalLayout>();
        content.GetGameObject().AddComponent<SizeFitter>()->SetFits(Fit::None, Fit::Preferred);
        // Shorter than the viewport, so there is nothing to scroll when the position is set. The
        // fitter later makes it 5 × 200 = 1000, and half of the 600 then left is 300.
        content.SetSize(1, 100);
        if (byCode) {
            list->SetNormalizedPosition(1, 0.5f);
        } else {
            content.SetAnchoredPosition({0, 300});
        }
        RunFrame();
        RunFrame();
        EXPECT_FLOAT_EQ(list->NormalizedPosition(1), 0.5f);
    }
}

TEST_F(ControlTest, NestedListsScrollInTheirOwnDirections) {
    const auto outer = AddList("outer", root, 5, 1);
    const auto inner = AddList("inner", &Find("outer 0"), 5, 0);
    inner->GetRect().SetAnchoredPosition({100, -100});  // covers the whole viewport of the outer list
    // Mostly sideways, so the inner list takes the whole drag and the 10 upwards don't reach the
    // outer one.
    Drag("inner 0", {-150, 10});
    RunUntilStill();
    EXPECT_GT(inner->NormalizedPosition(0), 0.1f);
    EXPECT_EQ(outer->NormalizedPosition(1), 1);
    const float before = inner->NormalizedPosition(0);
    // Mostly upwards: it begins over the inner list, but the outer one scrolls.
    Drag("inner", {10, 150});
    RunUntilStill();
    EXPECT_EQ(inner->NormalizedPosition(0), before);
    EXPECT_LT(outer->NormalizedPosition(1), 1);
    Send(WheelTurned{ScreenPositionOf("outer"), {0, 5}});
    RunUntilStill();
    EXPECT_EQ(outer->NormalizedPosition(1), 1);
    outer->SetEnabled(false);
    Drag("inner", {10, 150});
    // Scrolls away from the top, unlike the wheel turn before, so a list that still reacted would
    // leave 1.
    Send(WheelTurned{ScreenPositionOf("outer"), {0, -5}});
    RunUntilStill();
    EXPECT_EQ(outer->NormalizedPosition(1), 1) << "a disabled list doesn't scroll";
}

TEST_F(ControlTest, ShortContentDoesNotScroll) {
    // One row is 200 long in a viewport of 400, so the drag has no range to use and the content
    // must end at 0.
    const auto list = AddList("list", root, 1, 1);
    Drag("list 0", {0, 200});
    RunUntilStill();
    EXPECT_EQ(list->Content().AnchoredPosition().y, 0);
}

}  // namespace
