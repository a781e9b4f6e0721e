#include "console/controls/InputControl.h"
#include "console/controls/PreferenceControl.h"
#include "console/controls/ToggleControl.h"
#include "console/log/LogMessageProvider.h"
#include "console/overlays/InputFieldPopup.h"
#include "console/widgets/OverlayWidgetsExtensions.h"
#include "engine/files/WholeFile.h"
#include "tests/console/ConsoleTest.h"

#include <algorithm>
#include <array>
#include <set>
#include <sstream>
#include <string>
#include <vector>

namespace Orvex::PipkinConsole {
namespace {

namespace Log = Engine::Log;

/// One element: its name and sorted classes as a line of text, and its bounds in the panel.
struct Line {
    std::string text;
    std::array<float, 4> box{};
};

/// Reads one of the reference trees, which a browser has laid out. Each begins with a line "# page NameOfControl".
std::vector<Line> ReadDesign(const std::string& title) {
    std::istringstream file(*Engine::ReadWholeFile("tests/console/design.txt"));
    std::vector<Line> lines;
    bool isWanted = false;
    for (std::string text; std::getline(file, text);) {
        if (text.starts_with("# ")) isWanted = text == "# " + title;
        const auto separator = text.find(" | ");
        if (!isWanted || separator == std::string::npos) continue;
        auto& line = lines.emplace_back(Line{text.substr(0, separator)});
        std::istringstream numbers(text.substr(separator + 3));
        for (auto& side : line.box) numbers >> side;
    }
    return lines;
}

void Describe(Engine::Element& element, bool isShown, int depth, std::vector<Line>& lines) {
    isShown = isShown && Extensions::IsDisplayed(element);
    if (!isShown && element.Name().empty()) return;  // internal parts of an engine element
    auto text = std::string(depth, ' ') + (element.Name().empty() ? "-" : element.Name());
    const std::set<std::string> classes(element.Classes().begin(), element.Classes().end());
    for (const auto& name : classes) text += " " + name;
    const auto bounds = isShown ? element.BoundsInPanel() : Engine::Rect();
    lines.push_back({text, {bounds.min.x, bounds.min.y, bounds.size.x, bounds.size.y}});
    if (!isShown) return;
    if (&element.Content() != &element) return Describe(element.Content(), isShown, depth + 1, lines);
    for (const auto& child : element.Children()) Describe(*child, isShown, depth + 1, lines);
}

/// Checks that controls create the element trees for which the style sheets were written, and that the sheets lay them
/// out as designed.
class DesignTest : public ConsoleTest {
protected:
    void ExpectAsDesigned(const std::string& page, const std::string& control) {
        Wait(300);
        const auto design = ReadDesign(page + " " + control);
        std::vector<Line> lines;
        Describe(Pipkin::Singleton()->Query(control)->RootVisualElement(), true, 0, lines);
        ASSERT_FALSE(design.empty());
        for (std::size_t i = 0; i < std::min(design.size(), lines.size()); ++i) {
            ASSERT_EQ(lines[i].text, design[i].text) << page << ", line " << i;
            EXPECT_THAT(lines[i].box, testing::Pointwise(testing::FloatNear(0.5), design[i].box)) << lines[i].text;
        }
        EXPECT_EQ(lines.size(), design.size());
    }
};

TEST_F(DesignTest, Controls) {
    Pipkin::Singleton()->PushPage(New<Page>().WithName("below"));
    auto page = New<Page>().WithTitle("Controls");
    const auto add = [&](Engine::Own<VisualControl> control) { page->AddControl(std::move(control)); };
    add(New<TitleControl>().WithText("Toggles"));
    add(New<ToggleControl>().WithText("Music").WithValue(true));
    add(New<ToggleControl>().WithText("Vibration"));
    add(New<TitleControl>().WithText("Check boxes"));
    add(New<CheckBoxControl>().WithText("Show hidden cards").WithValue(true));
    add(New<CheckBoxControl>().WithText("Only the rival's"));
    add(New<TitleControl>().WithText("Radio buttons"));
    add(New<VisualControl>()
            .WithControl(New<RadioButtonControl>().WithText("Meadow"))
            .WithControl(New<RadioButtonControl>().WithText("Harbour").WithValue(true))
            .WithControl(New<RadioButtonControl>().WithText("Windmill hills")));
    add(New<TitleControl>().WithText("Buttons"));
    add(New<HorizontalLayoutControl>()
            .WithControl(New<ButtonControl>().WithText("Flat"))
            .WithControl(New<ButtonControl>().WithText("Fill").WithButtonStyle(ButtonStyle::Fill))
            .WithControl(New<ButtonControl>().WithText("Outline").WithButtonStyle(ButtonStyle::Outline))
            .WithControl(New<ButtonControl>().WithText("Pressed").WithClassName("pressed"))
            .WithControl(New<IconButtonControl>().WithAdaptiveIcon(PipkinIcons::IconSend)));
    auto badges = New<HorizontalLayoutControl>(), surfaces = New<HorizontalLayoutControl>();
    for (const auto style :
         {SurfaceStyle::Flat, SurfaceStyle::Primary, SurfaceStyle::Info, SurfaceStyle::Warning, SurfaceStyle::Error}) {
        const std::string name = boost::describe::enum_to_string(style, "");
        badges->AddControl(New<BadgeControl>().WithText(name).WithSurfaceStyle(style).WithMargin(4));
        surfaces->AddControl(
            New<VerticalLayoutControl>().WithSurfaceStyle(style).WithMargin(2).WithPadding(4).WithControl(
                New<LabelControl>().WithText(name)));
    }
    add(std::move(badges));
    add(std::move(surfaces));
    add(New<TitleControl>().WithText("Fields"));
    add(New<TextInputControl>().WithLabel("Name").WithValue(std::string("Mira")));
    add(New<IntegerInputControl>().WithLabel("Hours").WithValue(6));
    add(New<FloatInputControl>().WithValue(0.25f));
    Pipkin::Singleton()->PushPage(std::move(page));
    ExpectAsDesigned("controls", "Page");
}

TEST_F(DesignTest, PopupsAndToasts) {
    const auto console = Pipkin::Singleton();
    console->ShowOverlay(New<ConfirmPopup>()
                             .WithTitle("Reset All Progress?")
                             .WithText("All progress will be lost! You will not be able to UNDO this action."));
    ExpectAsDesigned("confirm", "ConfirmPopup");
    console->GetOverlays().front()->Close();

    console->ShowOverlay(New<IntegerFieldPopup>().WithTitle("Soft").WithValue(58300));
    ExpectAsDesigned("integer", "IntegerFieldPopup");
    console->GetOverlays().front()->Close();
    Wait(300);

    console->ShowOverlay(New<Toast>().WithTitle("Hard +100"));
    console->ShowOverlay(New<Toast>().WithTitle("Auto scroll ON").WithSurfaceStyle(SurfaceStyle::Primary));
    console->ShowOverlay(
        New<Toast>().WithSummary("BossPhantom has been cancelled.").WithIcon(PipkinIcons::IconEventAvailable));
    console->ShowOverlay(New<Toast>().WithTitle("Notification scheduled after 10 seconds: come-back"));
    console->ShowOverlay(New<Toast>().WithSummary("Welcome back.").WithSurfaceStyle(SurfaceStyle::Info));
    console->ShowOverlay(New<Toast>().WithSummary("Connection is slow.").WithSurfaceStyle(SurfaceStyle::Warning));
    console->ShowOverlay(
        New<Toast>().WithTitle("Not saved").WithSummary("The disk is full.").WithSurfaceStyle(SurfaceStyle::Error));
    ExpectAsDesigned("toasts", "OverlayRootContainer");
}

TEST_F(DesignTest, TheLog) {
    LogMessageProvider::Clear();
    LogMessageProvider::SetLimits({.consoleCapacity = 10});
    for (int i = 0; i < 1279; ++i) Log::Message("Earlier");
    for (int i = 0; i < 10; ++i) Log::Warning("Earlier");
    Log::Message("Context Kernel is ready in 212 ms");
    Log::Message("Saved Orvex.Wallet.json (1.4 KB)");
    Log::Warning("Text \"Cards/Title/frost\" has no English words; its name is shown.");
    Log::Message("Battle against Old Bram starts: arena Harbour, seed 918273");
    Log::Error("Card with id staff-nobody not found");
    Log::Assert(false, "stack.Count() <= MostChips");
    Log::Exception(std::out_of_range(
        "std::out_of_range: no Player for side 2\nwhile casting \"judgement\" at grade 4 with a stack multiplier of "
        "1.35, "
        "asked by the bot's second thought after its first choice was taken off the board by a merge that nobody had "
        "foreseen when the turn began"));
    Log::Warning("Sound \"merge-9\" is louder than its bus.");
    Log::Message("Turn 7: Mira drops 6 chips at (2, -1)\n  merge x2, 186 damage");
    Log::Message("Quest \"Win a battle\" 2/5");
    const auto console = Pipkin::Singleton();
    console->PushPage(New<Page>().WithName("below"));
    console->PushPage(console->ConsolePage());
    ExpectAsDesigned("log", "ConsolePageWidget");
}

TEST_F(DesignTest, WidgetsOverTheGame) {
    auto& logger = Pipkin::Singleton()->Logger();
    logger.Message("Saved.");
    logger.Message("Turn 7: Mira", SurfaceStyle::Primary);
    logger.Message("Bot thinks for 0.6 s", SurfaceStyle::Info);
    logger.Message("Only 4 free cells left on the board, so the next hand will be a small one", SurfaceStyle::Warning);
    logger.Message("Card with id staff-nobody not found", SurfaceStyle::Error);
    LogMessageProvider::Clear();
    for (int i = 0; i < 3; ++i) Log::Error("Card with id staff-nobody not found");
    ExpectAsDesigned("game", "LogOverlayWidget");
    ExpectAsDesigned("game", "ConsoleOverlayWidget");
    OverlayWidgetsExtensions::GetPipkinOverlayWidget(*Pipkin::Singleton())->SubscribeClicked([] {});
    ExpectAsDesigned("game", "PipkinOverlayWidget");
}

}  // namespace
}  // namespace Orvex::PipkinConsole
