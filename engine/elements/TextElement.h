#pragma once

#include "engine/drawing/TextLayout.h"
#include "engine/elements/Element.h"

#include <optional>

namespace Engine {

/// An element that shows text. Lines that would be too long wrap at spaces.
class TextElement : public Element {
public:
    explicit TextElement(std::string text = {}) : text(std::move(text)) {}

    const std::string& Text() const { return text; }
    void SetText(std::string value);

    /// The laid-out text. Its x coordinates count from the centre of `ContentRect()`.
    const TextLayout& GetLayout();

protected:
    std::optional<glm::vec2> MeasureContents(float maxWidth) override;
    void PaintContents(ElementPainter& painter, const Rect& bounds) override;

private:
    /// What the cached layout depends on.
    struct LayoutKey {
        float size, width;
        FontWeight weight;
        bool wraps, hasEllipsis;
        TextAlign align;
        glm::vec4 color;

        bool operator==(const LayoutKey&) const = default;
    };

    TextLayout LayOut(std::string_view visibleText, float width, bool wraps) const;
    std::string_view TruncatedText() const;

    std::string text;
    std::optional<TextLayout> layout;
    std::optional<LayoutKey> layoutKey;
};

}  // namespace Engine
