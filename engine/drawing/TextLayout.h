#pragma once

#include "engine/drawing/TextStyle.h"
#include "engine/scene/RectTransform.h"

#include <cstddef>
#include <functional>
#include <limits>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// The area that a text has to fit into, and how.
struct TextFrame {
    glm::vec2 area{0};
    bool wraps = true;
    bool isRich = false;
    float minSize = 0;  // the smallest size to which words shrink to fit; 0 never shrinks them
    TextAlign align = TextAlign::Center;
    TextVerticalAlign verticalAlign = TextVerticalAlign::Middle;
    bool isBalanced = true;  // breaks texts of up to four lines into lines of similar length

    bool operator==(const TextFrame&) const = default;
};

/// A text with the position of every letter. The origin is the middle of the area; y points up.
///
/// Rich text knows <b>, <color=#F4513C>, <size=120%>, <link=name> and their closing tags. Others are shown as text.
class TextLayout {
public:
    TextLayout() = default;
    TextLayout(std::string_view text, const TextStyle& style, const TextFrame& frame);

    /// The width and height of the words.
    glm::vec2 Size() const { return size; }
    /// The font size after any shrinking.
    float FontSize() const { return fontSize; }
    int LineCount() const { return static_cast<int>(lines.size()); }
    /// The number of characters, with spaces but without tags.
    int CharacterCount() const { return static_cast<int>(letters.size()); }

    struct Quad {
        Rect bounds;
        TextureRegion region;
        glm::vec4 color;
        float edge;  // the letter's edge in its distance field
    };
    /// Calls `draw` for each quad of the first `visible` characters, in order: shadows, outlines, faces.
    void ForEachQuad(const std::function<void(const Quad&)>& draw, int visible = std::numeric_limits<int>::max()) const;

    /// Returns the name of the link under a point, or an empty string.
    std::string_view LinkAt(glm::vec2 point) const;

    // For a caret. Positions in the text are byte offsets between characters.
    /// Returns the caret's rectangle before the character at `byte`.
    Rect CaretAt(std::size_t byte) const;
    std::size_t ByteAt(glm::vec2 point) const;

private:
    /// How letters inside a tag differ from the text's style.
    struct LetterStyle {
        Ref<Font> font;
        glm::vec4 color{1};
        float scale = 1;
        int link = -1;
    };
    struct Letter {
        char32_t character;
        std::size_t byte;
        int styleIndex;
        glm::vec2 pen{0};
        float advance = 0;
    };
    struct Line {
        std::size_t first, end;
        float width;
        float scale = 1;  // of its largest words
        float left = 0;
        float baseline = 0;
    };

    void Parse(std::string_view text, bool isRich);
    bool ParseTag(std::string_view tag, std::vector<LetterStyle>& openStyles);
    /// Sets a letter's advance, and returns its kerning with the letter before it on the line.
    float MeasureLetter(std::size_t index, bool isFirst, float size);
    void BreakLines(const TextFrame& frame, float size);
    /// Makes the lines of a short text as similar in length as possible, without adding any.
    void Balance(TextFrame frame);
    void EndLine(std::size_t first, std::size_t end, float width);
    /// From the top of the first line to the bottom of the last one.
    float Height(float size) const;
    void PositionLetters(const TextFrame& frame);
    void Shrink(const TextFrame& frame);
    Rect BoundsOf(const Line& line) const;

    TextStyle style;
    glm::vec2 size{0};
    float fontSize = 0;
    bool isWordSplit = false;  // a word was longer than its line
    std::size_t byteCount = 0;
    std::vector<Letter> letters;
    std::vector<Line> lines;
    std::vector<LetterStyle> letterStyles;
    std::vector<std::string> links;
};

}  // namespace Engine
