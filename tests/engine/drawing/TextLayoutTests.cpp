/*
 * These tests build a TextLayout from a text, a style and a frame, then ask it for lines, sizes,
 * characters, quads, carets or links. The wrapping tests measure their widths by laying out part
 * of the text unwrapped, so they do not depend on font metrics. Offsets into the text are UTF-8
 * bytes, and points are relative to the middle of the area, with y pointing up.
 */
#include "engine/EngineClasses.h"
#include "engine/drawing/TextLayout.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;

namespace {

class TextLayoutTest : public testing::Test {
protected:
    TextLayoutTest() { RegisterEngineClasses(); }

    TextStyle style;
};

TEST_F(TextLayoutTest, WrapsBetweenWordsAndSplitsOnlyThoseThatAreTooLong) {
    const auto width = [&](const char* text) { return TextLayout(text, style, {.wraps = false}).Size().x; };
    const float maxWidth = width("one two") + 1;
    // A line break at the end opens one more, empty line, so "one\ntwo\n" has 3. The long word
    // does not share the line of "a": it takes 3 lines of its own, which makes 4.
    const struct {
        const char* text;
        int lines;
    } cases[] = {
        {"", 1},     {"one two", 1},         {"one two three", 2},     {"one\ntwo\n", 3},
        {"\n\n", 3}, {"onetwothreefour", 3}, {"a onetwothreefour", 4}, {"Зло и добро", 2},
    };
    for (const auto& [text, lines] : cases) {
        const TextLayout layout(text, style, {.area = {maxWidth, 0}});
        EXPECT_EQ(layout.LineCount(), lines) << text;
        EXPECT_LE(layout.Size().x, maxWidth + 0.1f) << text;
    }
    EXPECT_EQ(TextLayout("one two three", style, {.area = {maxWidth, 0}, .wraps = false}).LineCount(), 1);
}

TEST_F(TextLayoutTest, BalancesTheLinesOfAShortText) {
    const auto width = [&](const char* text) { return TextLayout(text, style, {.wraps = false}).Size().x; };
    // Filling the first line would leave "up" alone on the second. The break comes earlier
    // instead, so the widest line is "want to give up".
    const TextLayout two("do you really want to give up", style, {.area = {width("do you really want to give"), 0}});
    EXPECT_EQ(two.LineCount(), 2);
    EXPECT_FLOAT_EQ(two.Size().x, width("want to give up"));
}

TEST_F(TextLayoutTest, ShrinksWordsUntilTheyFitButNotTooFar) {
    const auto fontSize = [&](const char* text, glm::vec2 area) {
        return TextLayout(text, style, {.area = area, .minSize = 20}).FontSize();
    };
    EXPECT_EQ(fontSize("Yes", {400, 60}), 42);
    const float fitted = fontSize("Improve this card once more", {300, 60});
    EXPECT_LT(fitted, 42);
    EXPECT_GT(fitted, 20);
    EXPECT_EQ(fontSize("Improve this card once more, and then another time", {100, 20}), 20);
}

TEST_F(TextLayoutTest, ShrinksAWordBeforeSplittingIt) {
    const TextFrame frame{.area = {200, 400}, .minSize = 10};
    const TextLayout layout("Congratulations", {.size = 60}, frame);
    EXPECT_EQ(layout.LineCount(), 1);
    // Nearly fills the width of 200, so the word shrinks no further than it must.
    EXPECT_GT(layout.Size().x, 190);
}

TEST_F(TextLayoutTest, ReadsTagsOnlyInRichTextAndKeepsUnknownOnes) {
    const TextFrame rich{.area = {2000, 0}, .isRich = true};
    const auto count = [&](const char* text) { return TextLayout(text, style, rich).CharacterCount(); };
    EXPECT_EQ(count("<b>a</b><color=#F4513C>b</color><size=150%>c</size><link=x>d</link>"), 4);
    // All 30 characters of the source count: unknown tags, a colour that cannot be read and a
    // closing tag without an opening one stay as text.
    EXPECT_EQ(count("1 < 2 <i>x</i> <color=no> </b>"), 30);
    EXPECT_EQ(TextLayout("<b>a</b>", style, {}).CharacterCount(), 8);

    std::vector<glm::vec4> colors;
    TextLayout("a<color=#F4513C>b</color>c", style, rich).ForEachQuad([&](const TextLayout::Quad& quad) {
        colors.push_back(quad.color);
    });
    const glm::vec4 white(1), red(glm::vec3(244, 81, 60) / 255.0f, 1);
    EXPECT_EQ(colors, (std::vector{white, red, white}));
    EXPECT_GT(TextLayout("a\n<size=200%>b</size>", style, rich).Size().y, TextLayout("a\nb", style, rich).Size().y);
}

TEST_F(TextLayoutTest, FindsLinksWhereTheirWordsAre) {
    const TextLayout layout(
        "Read <link=terms>the terms</link>,\n<link=privacy>privacy</link>", style,
        {.area = {900, 300}, .isRich = true, .align = TextAlign::Left, .verticalAlign = TextVerticalAlign::Top});
    const auto linkAt = [&](const char* text, const char* word) {  // the link at the first letter of that word
        const auto caret = layout.CaretAt(std::string_view(text).find(word));
        return layout.LinkAt(caret.Center() + glm::vec2(5, 0));
    };
    const auto* text = "Read <link=terms>the terms</link>,\n<link=privacy>privacy</link>";
    EXPECT_EQ(linkAt(text, "the terms"), "terms");
    // The bare word would first be found as the link's name inside the tag; the characters after
    // it select the visible one.
    EXPECT_EQ(linkAt(text, "privacy</"), "privacy");
    EXPECT_EQ(linkAt(text, "Read"), "");
    EXPECT_EQ(linkAt(text, ","), "");
    EXPECT_EQ(layout.LinkAt({400, 140}), "");
}

TEST_F(TextLayoutTest, PlacesCaretsBetweenCharactersAndFindsThemAgain) {
    const std::string text = "Зло A\nxy";
    const TextLayout layout(text, style, {.area = {600, 200}, .align = TextAlign::Left});
    // The three Cyrillic letters take two bytes each, so 1, 3 and 5 lie inside letters and are
    // left out. Byte 8 is the end of the first line, 9 the start of the second and 11 the end of
    // the text.
    for (const std::size_t byte : {0u, 2u, 4u, 6u, 7u, 8u, 9u, 10u, 11u}) {
        EXPECT_EQ(layout.ByteAt(layout.CaretAt(byte).Center()), byte);
    }
    EXPECT_EQ(layout.ByteAt({-900, 900}), 0u);
    EXPECT_EQ(layout.ByteAt({900, -900}), text.size());
    const TextLayout empty("", style, {.area = {600, 200}, .align = TextAlign::Left});
    EXPECT_EQ(empty.CaretAt(0).min.x, -300);
}

TEST_F(TextLayoutTest, ShowsLettersOneByOneWithTheirOutlines) {
    style.outline = 0.11f;
    style.shadow = 0.07f;
    const auto countQuads = [&](int visible) {
        int count = 0;
        TextLayout("a b", style, {}).ForEachQuad([&](const auto&) { ++count; }, visible);
        return count;
    };
    EXPECT_EQ(countQuads(0), 0);
    // Each letter gives three quads with an outline and a shadow, a space none, yet the space
    // counts as a visible character: the first 2 are "a" and the space.
    EXPECT_EQ(countQuads(2), 3);
    EXPECT_EQ(countQuads(99), 6);
}

TEST_F(TextLayoutTest, HasAGlyphForEveryCharacter) {
    const auto font = Font::Default();
    const float unknown = font->Get(U'\uE123').advance;
    EXPECT_GT(unknown, 0);
    for (const char32_t letter : U"ñğ€₽•") {
        // The loop also reaches the zero that ends the literal.
        if (letter) EXPECT_NE(font->Get(letter).advance, unknown) << static_cast<int>(letter);
    }
    // Invalid or cut-off UTF-8 still has to take up some width instead of vanishing.
    for (const char* broken : {"\xff", "\xc3", "\xf0\x9f", "\xe2\x82x", "\xc0\x80"}) {
        EXPECT_GT(TextLayout(broken, style, {}).Size().x, 0);
    }
}

}  // namespace
