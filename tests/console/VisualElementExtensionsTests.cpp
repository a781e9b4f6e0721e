/*
 * Checks the helpers that change an element's classes, set its style by sides and wait for a
 * descendant to appear. The tests share one element, which is made without a panel, and let time
 * pass with Wait where a search runs over several frames.
 */
#include "console/controls/VisualElementExtensions.h"
#include "tests/console/ConsoleTest.h"

namespace Orvex::Grimcase::Extensions {
namespace {

using Engine::Element;
using Engine::ElementStyle;
using Engine::Length;
using testing::ElementsAre;

class VisualElementExtensionsTest : public PipkinConsole::ConsoleTest {
protected:
    const Engine::Own<Element> element = Engine::Make<Element>("element");
};

TEST_F(VisualElementExtensionsTest, ReplaceClassesOfTheSameFamily) {
    for (const auto* name : {"a--1", "b", "a--3"}) element->AddClass(name);
    const auto isOfFamily = [](std::string_view name) { return name.starts_with("a--"); };
    // Removes what the predicate accepts, here "a--1" and "a--3", then appends the new class, so
    // "b" comes first. An empty name, as below, only removes.
    AddRemoveFromClassList(*element, "a--2", isOfFamily);
    EXPECT_THAT(element->Classes(), ElementsAre("b", "a--2"));
    AddRemoveFromClassList(*element, "", isOfFamily);
    EXPECT_THAT(element->Classes(), ElementsAre("b"));

    auto& child = element->Add(Engine::Make<Element>());
    EXPECT_EQ(GetFirstAncestorWithClass(&child, "b"), element.Get());
    EXPECT_EQ(GetFirstAncestorWithClass(&child, "c"), nullptr);
}

TEST_F(VisualElementExtensionsTest, SetSidesInTheirOrder) {
    auto& style = element->Style();
    Margin(style, 1, 2, 3, 4);
    // Two values stand for the horizontal and the vertical sides: 5 for left and right, 6 for top
    // and bottom.
    Padding(style, 5, 6);
    PositionVertical(style, 7);
    const auto sides = [&](auto... side) { return std::vector{style.Get(side)...}; };
    EXPECT_THAT(
        sides(
            &ElementStyle::marginLeft, &ElementStyle::marginRight, &ElementStyle::marginTop,
            &ElementStyle::marginBottom),
        ElementsAre(1, 2, 3, 4));
    EXPECT_THAT(
        sides(
            &ElementStyle::paddingLeft, &ElementStyle::paddingRight, &ElementStyle::paddingTop,
            &ElementStyle::paddingBottom),
        ElementsAre(5, 5, 6, 6));
    // A side that was never set reads as nullopt, not as 0.
    EXPECT_THAT(sides(&ElementStyle::left, &ElementStyle::bottom), ElementsAre(std::nullopt, 7));
}

TEST_F(VisualElementExtensionsTest, WaitUpToASecondForAnElement) {
    const auto pending = QAsync<Engine::TextElement>(element, "words", {"big"});
    const auto missing = QAsync<Element>(element, "missing");  // the element needn't be in a panel
    // The words are added after 500 ms and found by 520 ms, while the other search still runs. At
    // 1020 ms its second is over, and it ends without counting as failed.
    Wait(500);
    auto words = Engine::Make<Engine::TextElement>();
    words->SetName("words");
    words->AddClass("big");
    element->Add(*words);
    Wait(20);
    EXPECT_TRUE(pending.IsEnded());
    EXPECT_FALSE(missing.IsEnded());
    Wait(500);
    EXPECT_TRUE(missing.IsEnded());
    EXPECT_FALSE(missing.FailedOrCancelled());
}

}  // namespace
}  // namespace Orvex::Grimcase::Extensions
