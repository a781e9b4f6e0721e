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

/// Where words go, and in what size.
struct TextFrame {
    glm::vec2 area{0};
    bool wraps = true;
    bool isRich = false;
    float leastSize = 0;  // smaller words until they fit, down to this; 0 never shrinks them
    TextAlign align = TextAlign::Center;
    TextStand stand = TextStand::Middle;
    bool isEven = true;  // breaks up to four lines so that they are about as long

    bool operator==(const TextFrame&) const = default;
};

/// A text with every letter in its place. Places are in an area whose middle is the origin; y points up.
///
/// Rich text knows <b>, <color=#F4513C>, <size=120%>, <link=name>, and their ends </b> and so on. Other marks are
/// words.
class TextLayout {
public:
    TextLayout() = default;
    TextLayout(std::string_view text, const TextStyle& style, const TextFrame& frame);

    /// What the words take up.
    glm::vec2 Size() const { return size; }
    /// The size in which they are written, after all shrinking.
    float WrittenSize() const { return writtenSize; }
    int LineCount() const { return static_cast<int>(lines.size()); }
    /// Letters that are seen, spaces too.
    int CharacterCount() const { return static_cast<int>(letters.size()); }

    struct Quad {
        Rect place;
        TextureRegion region;
        glm::vec4 color;
        float edge;  // where the letter's edge lies among its distances
    };
    /// Everything that is to be drawn, in order: shadows, outlines, faces.
    void ForEachQuad(const std::function<void(const Quad&)>& draw, int visible = std::numeric_limits<int>::max()) const;

    /// The link under a point; empty when there is none.
    std::string_view LinkAt(glm::vec2 point) const;

    // For a caret. Places in the text are bytes between characters.
    /// A thin rectangle before the character.
    Rect CaretAt(std::size_t byte) const;
    std::size_t ByteAt(glm::vec2 point) const;

private:
    /// How a letter differs from the text's style.
    struct Look {
        Ref<Font> font;
        glm::vec4 color{1};
        float scale = 1;
        int link = -1;
    };
    struct Letter {
        char32_t character;
        std::size_t byte;
        int look;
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

    void Read(std::string_view text, bool isRich);
    bool ReadMark(std::string_view mark, std::vector<Look>& open);
    /// Sets a letter's advance, and tells how much nearer it moves to the one before it on its line.
    float Measure(std::size_t index, bool isFirst, float size);
    void Break(const TextFrame& frame, float size);
    /// Breaks the lines of a short text as evenly as its number of lines allows.
    void Balance(TextFrame frame);
    void EndLine(std::size_t first, std::size_t end, float width);
    /// From the top of the first line to the bottom of the last one.
    float Height(float size) const;
    void Place(const TextFrame& frame);
    void Shrink(const TextFrame& frame);
    Rect AreaOf(const Line& line) const;

    TextStyle style;
    glm::vec2 size{0};
    float writtenSize = 0;
    bool isWordTorn = false;  // one was longer than its line
    std::size_t length = 0;
    std::vector<Letter> letters;
    std::vector<Line> lines;
    std::vector<Look> looks;
    std::vector<std::string> links;
};

}  // namespace Engine
