#include "console/controls/PreferenceControl.h"
#include "console/controls/ToggleControl.h"
#include "console/overlays/InputFieldPopup.h"
#include "engine/words/Preferences.h"
#include "tests/console/ConsoleTest.h"

#include <stdexcept>
#include <string>
#include <vector>

namespace Orvex::PipkinConsole {
namespace {

using testing::ElementsAre;
using ControlsTest = ConsoleTest;

TEST_F(ControlsTest, APressAndReleaseIsOneClick) {
    int clicks = 0;
    auto& button = Show(New<ButtonControl>().WithText("Click me").OnClicked([&] { ++clicks; }));
    Press(button);
    EXPECT_TRUE(button.ClassListContains("pressed"));
    Release(button);
    EXPECT_FALSE(button.ClassListContains("pressed"));
    EXPECT_EQ(clicks, 1);

    const auto beside = CenterOf(button) + glm::vec2(0, -100);
    const auto isClick = [&](std::vector<Engine::InputEvent> events) {
        const int before = clicks;
        for (auto& event : events) Send(std::move(event));
        return clicks > before;
    };
    const auto center = CenterOf(button);
    using namespace Engine;
    EXPECT_FALSE(isClick({PointerPressed{center}, PointerMoved{beside}, PointerReleased{beside}}));
    EXPECT_FALSE(
        isClick({PointerPressed{center, PointerButton::Secondary}, PointerReleased{center, PointerButton::Secondary}}));
    EXPECT_FALSE(isClick({PointerPressed{center, PointerButton::Primary, {.shift = true}}, PointerReleased{center}}));
    {
        const ClickLock lock;
        EXPECT_FALSE(isClick({PointerPressed{center}, PointerReleased{center}}));
    }
    // An interrupted press doesn't swallow the next one.
    Press(button);
    Input::ReleaseAll();
    Wait(10);
    EXPECT_TRUE(isClick({PointerPressed{center}, PointerReleased{center}}));

    button.SetInteractable(false);
    EXPECT_FALSE(isClick({PointerPressed{center}, PointerReleased{center}}));
}

TEST_F(ControlsTest, ARowMayBeDestroyedInItsOwnClick) {
    auto& list = Show(New<VerticalLayoutControl>());
    const Engine::Ref<PreferenceControl> row =
        &list.AddControl(New<PreferenceControl>().WithTitle("Remove me").OnClicked([&] { list.ClearControls(); }));
    Wait(10);
    Click(*row);
    EXPECT_FALSE(row);
    EXPECT_THAT(log.Texts(), testing::IsEmpty());
}

TEST_F(ControlsTest, ARowIsClickableOnlyWhileItHasSubscribers) {
    auto& row = Show(New<PreferenceControl>().WithTitle("Row"));
    const auto isClickable = [&] {
        return row.Children()
            .front()
            ->RootVisualElement()
            .TakesPointer();  // otherwise the element below gets the press
    };
    EXPECT_FALSE(isClickable());
    auto first = row.SubscribeClicked([] {});
    auto second = row.SubscribeClicked([] {});
    first.Dispose();
    first.Dispose();
    EXPECT_TRUE(isClickable());
    second.Dispose();
    EXPECT_FALSE(isClickable());
}

TEST_F(ControlsTest, OnlyOneRadioButtonIsOn) {
    std::vector<std::string> events;
    auto group = New<VisualControl>();
    std::vector<Engine::Ref<RadioButtonControl>> buttons;
    for (const std::string name : {"a", "b", "c"}) {
        buttons.emplace_back(&group->AddControl(
            New<RadioButtonControl>().WithText(name).WithValue(name == "b").OnValueChanged([&events, name](bool value) {
                events.push_back(name + (value ? " on" : " off"));
            })));
    }
    Show<VisualControl>(std::move(group));
    Click(*buttons[2]);
    Click(*buttons[2]);
    EXPECT_THAT(events, ElementsAre("b off", "c on"));
}

TEST_F(ControlsTest, LabelsFollowTheirFunctionWhileVisible) {
    int evaluations = 0;
    bool fails = false;
    auto& label = Show(New<LabelControl>().WithText([&] {
        if (fails) throw std::runtime_error("The battle is over");
        return std::to_string(++evaluations);
    }));
    const int before = evaluations;
    Wait(100);
    EXPECT_GT(evaluations, before + 4);
    fails = true;
    Wait(100);
    EXPECT_THAT(log.Texts(), ElementsAre("The battle is over"));
    EXPECT_EQ(label.Text().RawValue(), std::to_string(evaluations));
    fails = false;

    Pipkin::Singleton()->PushPage(New<Page>());  // covers the label
    Wait(300);
    const int covered = evaluations;
    Wait(100);
    EXPECT_EQ(evaluations, covered);
    Pipkin::Singleton()->PopPage();
    Wait(100);
    EXPECT_GT(evaluations, covered);
}

TEST_F(ControlsTest, APopupAsksForAValue) {
    std::vector<std::string> events;
    const auto ask = [&] {
        Pipkin::Singleton()->ShowOverlay(
            New<IntegerFieldPopup>()
                .WithTitle("Coins")
                .WithValue(5)
                .OnConfirmed([&](IntegerFieldPopup& popup) { events.push_back("OK " + std::to_string(popup.Value())); })
                .OnCancelled([&] { events.emplace_back("Cancel"); })
                .OnClosed([&] { events.emplace_back("closed"); }));
        Wait(300);
        return Pipkin::Singleton()->GetOverlays().back();
    };
    const auto action = [](VisualControl& popup, std::size_t index) -> VisualControl& {
        const auto actions = popup.RootVisualElement().Find("", {"dialog"})->Children().back();
        return *VisualControl::ControlOf(actions->Children()[index].Get());
    };
    auto popup = ask();
    Send(Engine::TextTyped{"17"});  // replaces the selected text
    Click(action(*popup, 0));
    Click(action(*popup, 0));  // the popup is fading out: a second answer is ignored
    EXPECT_THAT(events, ElementsAre("OK 17", "closed"));
    Wait(300);
    EXPECT_FALSE(popup);

    events.clear();
    popup = ask();
    Click(action(*popup, 1));
    EXPECT_THAT(events, ElementsAre("Cancel", "closed"));
    Wait(300);

    events.clear();
    ask();
    Send(Engine::PointerPressed{{5, 5}});  // outside the dialog
    Send(Engine::PointerReleased{{5, 5}});
    EXPECT_THAT(events, ElementsAre("closed"));
}

TEST_F(ControlsTest, AFieldScrollsToTheEndOfLongText) {
    auto& field = Show(New<TextInputControl>()).RootVisualElement();
    field.Focus();
    Send(Engine::TextTyped{std::string(200, 'x')});
    const auto boundsOf = [&](std::string_view part) { return field.Find("", {part})->BoundsInPanel(); };
    EXPECT_NEAR(boundsOf("field-text").Max().x, boundsOf("field-caret").min.x, 1);
}

TEST_F(ControlsTest, ToastsCloseThemselves) {
    Pipkin::Singleton()->ShowOverlay(New<Toast>().WithTitle("Saved").WithClosureTimeout(1));
    Wait(990);
    EXPECT_EQ(Pipkin::Singleton()->GetToasts().size(), 1);
    Wait(300);
    EXPECT_EQ(Pipkin::Singleton()->GetToasts().size(), 0);
}

TEST_F(ControlsTest, InputThatNoPageTakesReachesTheGame) {
    struct Game : Engine::Object, Engine::IInputLayer {
        bool HandleInput(const Engine::InputEvent& event) override {
            if (std::holds_alternative<Engine::PointerPressed>(event)) events += "press ";
            if (std::holds_alternative<Engine::KeyPressed>(event)) events += "key ";
            return true;
        }
        std::string events;
    };
    const auto game = Engine::Make<Game>();
    Engine::Input::AddLayer(game, -1);
    const auto sendInput = [&] {
        Send(Engine::PointerPressed{{100, 100}});
        Send(Engine::PointerReleased{{100, 100}});
        PressEscape();
        return std::exchange(game->events, "");
    };
    EXPECT_EQ(sendInput(), "press key ");
    Show(New<LabelControl>());
    EXPECT_EQ(sendInput(), "");  // Escape closes the page
    Wait(300);
    EXPECT_EQ(Pipkin::Singleton()->CurrentPage(), nullptr);
    EXPECT_EQ(sendInput(), "press key ");
}

TEST_F(ControlsTest, ChainedStyleCallsOverrideEarlierOnes) {
    using namespace Engine;
    const auto& box = Show(New<LayoutControl>()
                               .WithMargin(1)
                               .WithMarginHorizontal(2)
                               .WithMarginRight(3)
                               .WithPadding(4)
                               .WithPaddingVertical(5)
                               .WithPaddingTop(6)
                               .WithWidth(100)
                               .WithMinHeight(50)
                               .WithMaxHeight(60)
                               .WithFlexGrow(7)
                               .WithFlexDirection(FlexDirection::Row)
                               .WithAlignSelf(ItemAlignment::FlexEnd)
                               .WithOpacity(0.5f)
                               .WithStyles([](InlineStyle& style) { style.Set(&ElementStyle::flexShrink, 8); })
                               .WithStyles({}));
    const auto& style = box.ResolvedStyle();
    EXPECT_THAT(
        (std::vector{style.marginLeft, style.marginRight, style.marginTop, style.marginBottom}),
        ElementsAre(2, 3, 1, 1));
    EXPECT_THAT(
        (std::vector{style.paddingLeft, style.paddingRight, style.paddingTop, style.paddingBottom}),
        ElementsAre(4, 4, 6, 5));
    EXPECT_THAT((std::vector{style.flexGrow, style.flexShrink, style.opacity}), ElementsAre(7, 8, 0.5f));
    EXPECT_EQ(box.RootVisualElement().Size().x, 100);
}

TEST_F(ControlsTest, AControlCanForwardItsClicksToAnother) {
    std::string clicked;
    auto& target = Show(New<ButtonControl>().WithText("Target").OnClicked([&] { clicked += "target "; }));
    auto& button = Show(
        New<ButtonControl>().WithText("Button").WithInteractionTarget(target).OnClicked([&] { clicked += "button "; }));
    Click(button);
    button.SetInteractionTarget(nullptr);
    Click(button);
    EXPECT_EQ(clicked, "target button ");
}

TEST_F(ControlsTest, TheThemeIsRemembered) {
    const auto console = Pipkin::Singleton();
    const auto* document = console->Query("DocumentControl");
    EXPECT_TRUE(document->ClassListContains("theme--dark"));
    console->SetTheme(PipkinTheme::Light);
    EXPECT_FALSE(document->ClassListContains("theme--dark"));
    EXPECT_EQ(Engine::Preferences::Text("Pipkin.Theme"), "Light");
}

}  // namespace
}  // namespace Orvex::PipkinConsole
