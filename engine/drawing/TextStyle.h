#pragma once

#include "engine/drawing/Font.h"

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Engine {

/// How words look. Lengths are shares of the font size.
struct TextStyle {
    OptionalRef<Font> font;  // `Font::Default` if unset
    float size = 42;
    glm::vec4 color{1};
    float growth = 0.015f;  // makes the letters bolder
    float outline = 0;
    glm::vec4 outlineColor{0.231f, 0.129f, 0.314f, 1};
    float shadow = 0;  // how much lower the outline is drawn a second time
    float lineHeight = 1.2f;
    float spacing = 0;  // between letters

    bool operator==(const TextStyle&) const = default;
};
BOOST_DESCRIBE_STRUCT(TextStyle, (), (font, size, color, growth, outline, outlineColor, shadow, lineHeight, spacing))

enum class TextAlign { Left, Center, Right };
BOOST_DESCRIBE_ENUM(TextAlign, Left, Center, Right)
enum class TextVerticalAlign { Top, Middle, Bottom };
BOOST_DESCRIBE_ENUM(TextVerticalAlign, Top, Middle, Bottom)

}  // namespace Engine
