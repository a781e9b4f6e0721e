/*
 * Checks how elements own each other, pass events on, run timers and get their styles. A test
 * changes the tree, a class or a style, then calls LayOut or RunFrame, and only then reads sizes
 * and resolved styles. StyleTest adds helpers for parsing sheets and for adding elements by class
 * name.
 */
#include "engine/elements/StyleSheet.h"
#include "engine/elements/TextElement.h"
#include "tests/engine/elements/ElementsTest.h"

#include <string>
#include <vector>

#include <gmock/gmock.h>

namespace Engine {
namespace {

using testing::ElementsAre;
using ElementTest = ElementsTest;

TEST_F(ElementTest, TheTreeOwnsOnlyElementsMovedIntoIt) {
    auto parent = Make<Element>("parent");
    auto child = Make<Element>("child");
    // Moving an element into Add hands it over to the tree, while Add(*child) only links one that
    // the test keeps. The Ref turns false once its element is destroyed, which shows below who
    // owned it.
    const Ref<Element> owned = &parent->Add(Make<Element>("given"));
    parent->Add(*child);
    root.Add(*parent);
    EXPECT_EQ(child->Panel(), panel.Get());
    EXPECT_EQ(root.Find("given"), owned);

    // An element can't go below its own descendant, which would close a circle. Remove takes
    // direct children only, and child is a grandchild of root.
    EXPECT_THROW(child->Add(*parent), std::invalid_argument);
    EXPECT_THROW(root.Remove(*child), std::invalid_argument);

    root.Add(*owned);  // moves it; the tree still owns it
    ASSERT_TRUE(owned);
    EXPECT_EQ(parent->Children().size(), 1u);
    // Nobody but the tree owned this element, so taking it out destroys it.
    owned->RemoveFromParent();
    EXPECT_FALSE(owned);

    // The child belongs to the test and survives its parent, but must not keep pointers to the
    // parent or the panel.
    parent.Reset();
    EXPECT_EQ(child->Parent(), nullptr);
    EXPECT_EQ(child->Panel(), nullptr);
    EXPECT_TRUE(root.Children().empty());
}

struct Bubbling : ElementEvent {
    // NonBubbling leaves this out and so stays at the element it is sent to.
    static constexpr bool Bubbles = true;
};
struct NonBubbling : ElementEvent {};

TEST_F(ElementTest, EventsBubbleUntilStopped) {
    auto& outer = root.Add(Make<Element>());
    auto& middle = outer.Add(Make<Element>());
    auto& inner = middle.Add(Make<Element>());
    std::vector<std::string> received;
    outer.On<Bubbling>([&](auto&) { received.emplace_back("outer"); });
    outer.On<NonBubbling>([&](auto&) { received.emplace_back("outer, quiet"); });
    middle.On<Bubbling>([&](auto& event) {
        received.emplace_back("middle");
        event.Stop();
    });
    inner.On<Bubbling>([&](auto& event) {
        received.emplace_back("inner");
        event.target->RemoveFromParent();  // the element destroys itself in its own event
    });
    NonBubbling nonBubbling;
    // inner has no handler for this event. If it bubbled, "outer, quiet" would show up in the list
    // below.
    EXPECT_FALSE(inner.Send(nonBubbling));
    Bubbling bubbling;
    middle.Send(bubbling);
    EXPECT_THAT(received, ElementsAre("middle"));
    // A new event, since the first one is already stopped. The tree owns inner, so its handler
    // destroys it, yet the event still has to reach middle, where it stops before outer. The
    // reference inner must not be used after this.
    Bubbling last;
    inner.Send(last);
    EXPECT_THAT(received, ElementsAre("middle", "inner", "middle"));
}

TEST_F(ElementTest, TimersRunInRealTimeWhileTheirElementIsInAPanel) {
    // With the game's time standing still, only timers that follow real time can fire. The scale
    // is global, so the test sets it back at the end.
    Time::SetScale(0);
    auto element = Make<Element>();
    int once = 0, often = 0;
    element->After(100, [&] { ++once; });
    auto repeated = element->Every(20, [&] { ++often; });
    RunFrame(1);
    EXPECT_EQ(once + often, 0);
    root.Add(*element);  // the timers start now
    RunFrame(0.05);
    EXPECT_EQ(once, 0);
    // After 50 ms two calls of a 20 ms timer would be due, but a long frame makes only one.
    EXPECT_EQ(often, 1);
    RunFrame(0.06);
    // 50 + 60 = 110 ms have passed since the element joined the panel, so the 100 ms timer is due.
    EXPECT_EQ(once, 1);
    EXPECT_EQ(often, 2);
    repeated.Pause();
    RunFrame(1);
    EXPECT_EQ(once, 1);
    EXPECT_EQ(often, 2);
    repeated.Resume();
    // Resuming doesn't help a timer whose element is outside a panel: often stays at 2.
    element->RemoveFromParent();
    RunFrame(1);
    EXPECT_EQ(often, 2);
    Time::SetScale(1);
}

class StyleTest : public ElementsTest {
protected:
    void AddSheet(std::string_view text) {
        sheets.push_back(StyleSheet::Parse(text, "test.css"));
        root.AddSheet(sheets.back());
    }
    static Element& Add(Element& parent, std::string_view name) {
        auto& element = parent.Add(Make<Element>());
        element.AddClass(name);
        return element;
    }
    // Lays out first, so that changes of classes and styles since the last layout are resolved.
    float WidthOf(Element& element) {
        panel->LayOut();
        return element.ResolvedStyle().width.value;
    }

    // Members of this class are destroyed before the destructor of ElementsTest runs, so the
    // sheets go before the scenes are unloaded.
    std::vector<Own<StyleSheet>> sheets;
};

TEST_F(StyleTest, TheMostSpecificRuleWinsThenTheLastAndCodeOverridesBoth) {
    AddSheet(
        ".a { width: 1px } .b .a { width: 2px; } .a { width: 3px } .b > .a.c { width: 4px } .d .a.c { width: 5px }");
    auto& b = Add(root, "b");
    auto& a = Add(b, "a");
    EXPECT_EQ(WidthOf(b), 0);
    // ".b .a" has two classes and beats both ".a" rules, although one of them comes later.
    EXPECT_EQ(WidthOf(a), 2);
    a.AddClass("c");
    // ".b > .a.c" counts three classes against two.
    EXPECT_EQ(WidthOf(a), 4);
    b.AddClass("d");
    // ".d .a.c" also has three classes, so the later of the two rules wins.
    EXPECT_EQ(WidthOf(a), 5);
    a.Style().Set(&ElementStyle::width, 6);
    EXPECT_EQ(WidthOf(a), 6);
    a.Style().Clear(&ElementStyle::width);
    b.RemoveClass("d");
    b.RemoveClass("b");
    // Without b and d only the two plain ".a" rules match, and the later one sets 3px.
    EXPECT_EQ(WidthOf(a), 3);
    AddSheet(".a { width: 7px }");
    EXPECT_EQ(WidthOf(a), 7);
}

TEST_F(StyleTest, ColoursCanBeVariablesAndTextStylesAreInherited) {
    AddSheet(
        ".dark { --ink: #000000; } .light { --ink: #FFFFFF80 } .words { color: var(--ink); font-size: 20px; width: 9px "
        "}");
    auto& theme = Add(root, "dark");
    // The variable words is the inner element, not the one with the class "words". It has no rule
    // of its own, so colour and font size come from its parent, while the width isn't inherited.
    auto& words = Add(Add(theme, "words"), "inner");
    panel->LayOut();
    EXPECT_EQ(words.ResolvedStyle().color, glm::vec4(0, 0, 0, 1));
    EXPECT_EQ(words.ResolvedStyle().fontSize, 20);
    EXPECT_EQ(words.ResolvedStyle().width, Length());
    // The class changes two levels above, and the inherited colour has to follow. The alpha 80 is
    // 128 / 255, about 0.502, hence the tolerance.
    theme.RemoveClass("dark");
    theme.AddClass("light");
    panel->LayOut();
    EXPECT_NEAR(words.ResolvedStyle().color.a, 0.5, 0.01);
}

TEST_F(StyleTest, ErrorsNameFileAndLine) {
    // The line is where the faulty part stands, not where its rule begins, and line breaks inside
    // comments count. "0 auto" means 0 for top and bottom and auto for right and left, so
    // margin-right is the first side refused. A comment that is never closed is read as the name
    // of a property.
    for (const auto& [text, message] : std::vector<std::pair<std::string, std::string>>{
             {".a {\n  width: 1px;\n  colour: #000000;\n}", "test.css:3: there is no property \"colour\""},
             {"/* two\nlines */ .a { width: 3em }", "test.css:2: can't understand \"3em\""},
             {".a { display: block }", "test.css:1: can't understand \"block\""},
             {".a { color: red }", "test.css:1: can't understand \"red\""},
             {".a { flex-grow: nan }", "test.css:1: can't understand \"nan\""},
             {".a { margin: 0 auto }", "test.css:1: margin-right can't be \"auto\" here"},
             {".a { margin: 1px 2px 3px 4px 5px }", "test.css:1: margin has one to four lengths"},
             {"\n\ndiv { width: 1px }", "test.css:3: \"div\" is no class"},
             {".a:active { width: 1px }", "test.css:1: there is no state \"active\""},
             {".a, . b { width: 1px }", "test.css:1: \".\" is no class"},
             {".a { : 1px }", "test.css:1: there is no property \"\""},
             {".a {\n /* open }", "test.css:2: there is no property \"/* open\""},
             {".a > { width: 1px }", "test.css:1: a rule is for nobody"},
             {".a", "test.css:1: a rule has no block"}}) {
        try {
            StyleSheet::Parse(text, "test.css");
            // Reached only if Parse accepts the text; the loop still goes on with the other cases.
            ADD_FAILURE() << text;
        } catch (const std::exception& error) {
            EXPECT_EQ(error.what(), message);
        }
    }
}

TEST_F(StyleTest, ClassChangesAreAnimated) {
    AddSheet(
        ".start { opacity: 0; translate: 100% 0 } .end { opacity: 1; translate: 0 0 } .a { width: 50px; height: 10px }"
        ".end { transition-property: opacity, translate; transition-duration: 200ms; transition-timing-function: "
        "linear }");
    auto& a = Add(root, "a");
    a.AddClass("start");
    RunFrame();
    // 100% refers to the element's own width of 50px.
    EXPECT_EQ(a.BoundsInPanel().min.x, 50);
    a.AddClass("end");
    RunFrame();
    // The frame before starts the transition. This one takes it through 0.1 of its 0.2 seconds, so
    // half of the way from 50 to 0 remains.
    RunFrame(0.1);
    EXPECT_NEAR(a.BoundsInPanel().min.x, 25, 0.5);
    // The transition properties belong to .end and go away together with the class.
    a.RemoveClass("end");  // without a transition it jumps back
    RunFrame();
    EXPECT_EQ(a.BoundsInPanel().min.x, 50);
    a.AddClass("end");
    RunFrame();
    RunFrame(0.3);
    EXPECT_EQ(a.BoundsInPanel().min.x, 0);
}

TEST_F(StyleTest, HidingAndShowingSendsSizeEvents) {
    auto& outer = Add(root, "outer");
    auto& inner = Add(outer, "inner");
    outer.Style().Set(&ElementStyle::width, 100);
    inner.Style().Set(&ElementStyle::height, 20);
    std::vector<glm::vec2> sizes;
    // Registered before the handler that changes the height, so it notes 20 first. The second
    // event sets 30 again, which changes nothing, and the frame can end.
    inner.On<SizeEvent>([&](SizeEvent& event) { sizes.push_back(event.size); });
    // A handler may change the layout again in the same frame.
    inner.On<SizeEvent>([&](SizeEvent&) { inner.Style().Set(&ElementStyle::height, 30); });
    RunFrame();
    EXPECT_THAT(sizes, ElementsAre(glm::vec2(100, 20), glm::vec2(100, 30)));
    outer.Style().Set(&ElementStyle::display, DisplayStyle::None);
    RunFrame();
    outer.Style().Set(&ElementStyle::display, DisplayStyle::Flex);
    RunFrame();
    // A second frame shows that an unchanged size sends no further event.
    RunFrame();
    EXPECT_THAT(sizes, ElementsAre(glm::vec2(100, 20), glm::vec2(100, 30), glm::vec2(0), glm::vec2(100, 30)));
}

TEST_F(StyleTest, HugeAndInvalidTextsCanBeLaidOut) {
    // A million letters without a place to break, followed by two bytes that never occur in UTF-8.
    auto& text = root.Add(Make<TextElement>(std::string(1 << 20, 'a') + "\xff\xfe"));
    panel->LayOut();
    EXPECT_GT(text.Size().y, 100);
    // Holds sequences of two, three and four bytes that are cut short, the last one by the end of
    // the text.
    const std::string broken = "\xc3(\xe2\x82 tab\there\r\n\xf0\x9f";
    text.SetText(broken);
    panel->LayOut();
    // Two lines: "\r\n" is a single break, and the broken bytes add none.
    EXPECT_NEAR(text.Size().y, 2 * 12 * 1.2, 0.01);
    EXPECT_EQ(text.Text(), broken);
}

}  // namespace
}  // namespace Engine
