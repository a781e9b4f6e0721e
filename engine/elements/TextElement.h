#pragma once

#include "engine/elements/Element.h"

namespace Engine {

/// An element with words. Lines end at line breaks, and at spaces when they would be too long.
class TextElement : public Element {
public:
    explicit TextElement(std::string text = {}) : text(std::move(text)) {}

    const std::string& Text() const { return text; }
    void SetText(std::string value);

private:
    std::string text;
};

}  // namespace Engine
