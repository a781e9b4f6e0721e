/*
 * Tests the small reusable widgets: tabs, window animations, badges, tooltips, panels, scrolling
 * lists and number labels. The templates are written as files and loaded through the assets, so
 * the names of classes and fields in them are tested along with the behaviour. Frames are stepped
 * by hand with a given length, which lets a test interrupt an animation at a known moment and then
 * run it to its end. Most cases are about such interruptions, where the last call has to win.
 */
#include "engine/EngineClasses.h"
#include "engine/canvas/Canvas.h"
#include "engine/fields/ClassInfo.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "framework/audio/Melodane.h"
#include "framework/forms/Form.h"
#include "framework/forms/FormCanvas.h"
#include "framework/forms/FormLayer.h"
#include "tests/engine/TestPointer.h"
#include "tests/framework/ServicesTest.h"
#include "ui/kit/KitClasses.h"
#include "ui/kit/TweenHelpers.h"
#include "ui/kit/UIAnimatedTabButton.h"
#include "ui/kit/UIAutoScroller.h"
#include "ui/kit/UIBadgeView.h"
#include "ui/kit/UISimplePanelShowByButton.h"
#include "ui/kit/UITabButton.h"
#include "ui/kit/UITabController.h"
#include "ui/kit/UITooltip.h"
#include "ui/kit/UIUpgradeableParamPanel.h"

namespace UI {
namespace {

using Engine::CanvasGroup;
using Engine::GameObject;
using Engine::Image;
using Engine::Ref;
using Engine::Text;
using testing::ElementsAre;

// An empty form that gives the window animation something to open and close. The description lists
// no fields, but the class has to be described and registered for a template to name it.
class PaperForm final : public Orvex::FormManagement::Form {
    BOOST_DESCRIBE_CLASS(PaperForm, (Orvex::FormManagement::Form), (), (), ())
};

// The first part of each pair becomes the file's name, the second its content. A "#name" in a
// field refers to the object of that name within the template. The deck's button lies 200 units
// beside the bank's, so that a click meets only one of them.
constexpr std::pair<const char*, const char*> Templates[] = {
    {"bar", R"({"rect": {}, "components": {"UITabController": {"tabLinkData": [
        {"Id": "Bank", "Button": "#bank", "Content": "#bank page"}, {"Id": "Deck", "Button": "#deck"}]}},
      "children": [
        {"name": "bank page", "rect": {}, "components": {"UITabContent": {}}},
        {"name": "bank", "rect": {}, "components": {"PointerTarget": {}, "UITabButton": {"selector": "#bank mark"}},
         "children": [{"name": "bank mark", "rect": {}}]},
        {"name": "deck", "rect": {"position": [200, 0]},
         "components": {"PointerTarget": {}, "UITabButton": {"selector": "#deck mark"}},
         "children": [{"name": "deck mark", "rect": {}}]}]})"},
    {"paper", R"({"rect": {}, "components": {"PaperForm": {}, "FormAnimator": {},
        "FormAnimWindowWithBlackout": {"group": "#window", "blackout": "#blackout", "inScale": 0.8}},
      "children": [{"name": "blackout", "rect": {}, "components": {"Image": {"color": "#00000080"}}},
                   {"name": "window", "rect": {}, "components": {"CanvasGroup": {}}}]})"},
    {"badge", R"({"name": "badge", "rect": {}, "components": {"CanvasGroup": {}, "Image": {}, "Text": {},
        "UIBadgeView": {"canvasGroup": "#badge", "bkgr": "#badge", "valueLabel": "#badge"}}})"},
    {"tip", R"({"name": "tip", "rect": {}, "components": {
        "CanvasGroup": {}, "UITooltip": {"canvasGroup": "#tip"}}})"},
    {"words", R"({"name": "words", "rect": {}, "components": {"PointerTarget": {}, "CanvasGroup": {},
        "UISimplePanelShowByButton": {"panel": "#words", "supportBgCloseClick": true}}})"},
    {"list", R"({"rect": {"size": [100, 200]}, "components": {
        "ScrollView": {"content": "#content"}, "UIAutoScroller": {"autoScrollDuration": 0.1}},
      "children": [{"name": "content", "rect": {"anchor": "top left", "size": [100, 1000]}}]})"},
    {"row", R"({"name": "row", "rect": {}, "components": {"Image": {}, "Text": {}, "UIParamPanel": {
        "bkgr": "#row", "valueLabel": "#row"}}})"},
};

/// Creates widgets from template files, on a canvas.
class KitTest : public Orvex::ServicesTest {
protected:
    // The order matters: classes are registered before a template can name them, and the files are
    // written before the program starts. The canvas needs the scene created just before it.
    KitTest() {
        Engine::RegisterEngineClasses();
        RegisterKitClasses();
        Engine::Classes::Add<PaperForm>();
        WriteConfig("Melodane", R"({"type": "MelodaneConfig", "audioMixer": "Mixer"})");
        Write("Assets/Bundles/Mixer.asset", R"({"type": "AudioMixer"})");
        for (const auto& [name, text] : Templates) Write("Assets/Bundles/" + std::string(name) + ".template", text);
        StartProgram();
        Engine::Scenes::Create("Test");
        canvas = &Engine::Canvas::Create("canvas")->GetGameObject();
    }

    Ref<GameObject> Instantiate(const std::string& name, Ref<GameObject> parent = {}) {
        // Without a parent, the object goes onto the test's canvas.
        return Engine::Assets::Load<Engine::Template>(name)->Instantiate(parent ? parent : canvas);
    }

    Ref<GameObject> canvas;
};

TEST_F(KitTest, OneTabIsSelectedAtATime) {
    const auto bar = Instantiate("bar")->GetComponent<UITabController>();
    Await(Orvex::MelodaneSystem::Melodane::Singleton()->InitializeAsync());
    std::vector<std::string> selectedTabs;
    // Subscribed before Init, so a report from there would be seen too. Init and the click on the
    // same tab together report "Deck" once.
    bar->OnTabChanged.Subscribe([&](const std::string& id) { selectedTabs.push_back(id); });
    bar->Init("Deck");
    EXPECT_FALSE(Engine::TestPointer::Find("bank page").IsActive());
    EXPECT_EQ(Engine::TestPointer::Find("deck").GetTransform().LocalScale().x, 1.15f);
    Engine::TestPointer::Click("deck");
    // A locked tab ignores clicks: neither the selection nor the list of reports changes until it
    // is unlocked.
    bar->SetTabLocked("Bank", true);
    Engine::TestPointer::Click("bank");
    EXPECT_THAT(selectedTabs, ElementsAre("Deck"));
    bar->SetTabLocked("Bank", false);
    Engine::TestPointer::Click("bank");
    EXPECT_THAT(selectedTabs, ElementsAre("Deck", "Bank"));
    EXPECT_TRUE(Engine::TestPointer::Find("bank page").IsActive());
    EXPECT_FALSE(Engine::TestPointer::Find("deck").GetComponent<UITabButton>()->IsOn());

    bar->Init("");
    EXPECT_FALSE(Engine::TestPointer::Find("bank page").IsActive());
    // An id that has no tab is treated as a mistake of the caller and throws, instead of leaving
    // the selection silently as it was.
    EXPECT_THROW(bar->SelectTab("Clans"), std::invalid_argument);
}

TEST_F(KitTest, InterruptedWindowAnimationsEndCorrectly) {
    canvas->AddComponent<Orvex::FormManagement::FormCanvas>();
    const auto layer = GameObject::Create("layer", canvas);
    layer->AddComponent<Orvex::FormManagement::FormLayer>();
    const auto form = Instantiate("paper", layer)->GetComponent<PaperForm>();
    auto& window = *form->GetGameObject().Find("window");
    const auto blackout = form->GetGameObject().Find("blackout")->GetComponent<Image>();
    // Read before the form opens, since opening sets the blackout to 0 and has to bring it back to
    // this value, not to 1.
    const float initialAlpha = blackout->Alpha();
    const auto appearance = [&] {
        return std::vector{
            window.GetComponent<CanvasGroup>()->Alpha(), window.GetTransform().LocalScale().x, blackout->Alpha()};
    };
    const auto open = ElementsAre(1, 1, initialAlpha);

    form->Open();
    EXPECT_THAT(appearance(), ElementsAre(0, 0.8f, 0));
    Frame(0.2);
    // Closes the form in the middle of opening, then reopens it in the middle of closing. Each
    // animation has to start from what is visible at that moment, so reopening changes nothing
    // until the next frame.
    form->Close();
    Frame(0.1);
    const auto fading = appearance();
    form->Open();
    EXPECT_EQ(appearance(), fading) << "otherwise the screen behind it would flash up";
    // Twenty frames of 0.05 s make one second, longer than the animation.
    for (int i = 0; i < 20; ++i) Frame(0.05);
    EXPECT_EQ(form->State(), Orvex::FormManagement::FormState::Opened);
    EXPECT_THAT(appearance(), open);

    form->Close();
    for (int i = 0; i < 20; ++i) Frame(0.05);
    // A window grows in both directions of its life: it enters from 0.8 and leaves towards 1.2.
    EXPECT_THAT(appearance(), ElementsAre(0, 1.2f, 0));
    form->Open();
    Frame(0.1);
    // Deactivating the layer stops the animation halfway. The window has to take on its final look
    // then, or it would reappear half transparent.
    layer->SetActive(false);
    EXPECT_THAT(appearance(), open);
}

TEST_F(KitTest, BadgesAndTooltipsFollowTheLastCall) {
    const auto badge = Instantiate("badge")->GetComponent<UIBadgeView>();
    const auto group = badge->GetComponent<CanvasGroup>();
    const auto finishAnimations = [&] {
        for (int i = 0; i < 10; ++i) Frame(0.05);
    };
    // Every call here interrupts the one before after at most 0.1 s. Leftovers of an older
    // animation would show as an alpha or a scale other than 1 at the end.
    badge->Hide(true);
    badge->Show();
    Frame(0.1);
    badge->Hide(false);
    Frame(0.1);
    badge->Show();
    finishAnimations();
    EXPECT_EQ(group->Alpha(), 1);
    EXPECT_EQ(badge->GetTransform().LocalScale().x, 1);
    badge->Hide(false);
    finishAnimations();
    EXPECT_EQ(group->Alpha(), 0);

    const auto tip = Instantiate("tip")->GetComponent<UITooltip>();
    tip->Show();
    // The press falls beside the tooltip and in the same moment as Show. Only the second one,
    // after the animation, may close it.
    Engine::TestPointer::Press(glm::vec2(5, 5));
    Engine::TestPointer::Release();
    finishAnimations();
    EXPECT_TRUE(tip->GetGameObject().IsActive()) << "a press while it still appears isn't meant for it";
    Engine::TestPointer::Press(glm::vec2(5, 5));
    Engine::TestPointer::Release();
    finishAnimations();
    EXPECT_FALSE(tip->GetGameObject().IsActive());

    const auto panel = Instantiate("words")->GetComponent<UISimplePanelShowByButton>();
    // Posted straight to the input, so no frame passes before the release and both arrive
    // together.
    Engine::Input::Post(Engine::PointerPressed{Engine::TestPointer::ScreenPositionOf("words")});
    Engine::TestPointer::Release("words");
    EXPECT_TRUE(panel->IsShown()) << "a quick tap is pressed and released within one frame";
    // The template sets supportBgCloseClick, so a press outside the panel closes it.
    Engine::TestPointer::Press(glm::vec2(5, 5));
    EXPECT_FALSE(panel->IsShown());
}

TEST_F(KitTest, ListsScrollAnItemToTheirMiddleOrEnd) {
    const auto list = Instantiate("list");
    auto& content = *list->Find("content");
    struct Case {
        float fromTop, position;
    };
    // The view is 200 high and the content 1000, so 800 can be scrolled, and 1 means the top. An
    // item at 500 is centred by an offset of 400: 1 - 400 / 800 = 0.5. At 40 and at 950 the middle
    // can't be reached, and the position stops at 1 or 0.
    for (const auto& [fromTop, position] : {Case{40, 1}, Case{500, 0.5f}, Case{300, 0.75f}, Case{950, 0}}) {
        const auto item = GameObject::Create("item", &content);
        // Anchored to the content's top left corner, so the distance from the top is simply the
        // negative y.
        item->GetRect()->SetAnchors({0, 1}, {0, 1});
        item->GetRect()->SetAnchoredPosition({50, -fromTop});
        list->GetComponent<UIAutoScroller>()->RequestAutoScroll(item->GetRect());
        for (int i = 0; i < 10; ++i) Frame();
        EXPECT_NEAR(list->GetComponent<Engine::ScrollView>()->NormalizedPosition(1), position, 0.001f) << fromTop;
    }
}

TEST_F(KitTest, NumbersFollowTheirFormat) {
    // Takes up what is logged about missing fonts, so that it doesn't disturb the test. The inner
    // capture below counts only the entries of its own call.
    const Engine::LogCapture fontsAreMissing;
    const auto row = Instantiate("row");
    const auto panel = row->GetComponent<UIParamPanel>();
    const auto label = row->GetComponent<Text>();
    // A blank format shows the plain number.
    panel->SetValue(3.5f, " ");
    EXPECT_EQ(label->GetText(), "3.5");
    panel->SetValue(3.5f, "{0} s");
    EXPECT_EQ(label->GetText(), "3.5 s");
    {
        const Engine::LogCapture log;
        // There is one value only, so {1} refers to nothing. That has to be logged once and leave
        // the old text, 3.5 s, in place.
        panel->SetValue("Fire", "{1}");
        EXPECT_EQ(log.entries.size(), 1u);
    }
    EXPECT_EQ(label->GetText(), "3.5 s");

    using namespace Orvex::Visuals::TweenHelpers;
    // The format keeps its plus sign while the number runs, from "+0" in the first frame to "+5".
    DOIntText(label, 0, 5, 0.1f, "+0");
    Frame(0.001);
    EXPECT_EQ(label->GetText(), "+0");
    Frame(0.2);
    EXPECT_EQ(label->GetText(), "+5");
    label->SetText("12");
    // Complete jumps to the end at once, so the label shows 20 without a frame in between.
    DOIntText(label, 20, 0.1f).Complete();
    EXPECT_EQ(label->GetText(), "20");
}

}  // namespace
}  // namespace UI
