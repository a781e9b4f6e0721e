#pragma once

#include "engine/elements/Element.h"

namespace Engine {

/// A window onto children that are higher than itself: scrolled by wheel, by its thumb, and by a drag that may begin on
/// anything inside.
class ScrollElement : public Element {
public:
    ScrollElement();

    Element& Content() override { return *content; }

    /// From the top of the content to that of the window.
    float Offset() const;
    void SetOffset(float offset);
    /// How far it can be scrolled.
    float Range() const;

private:
    Own<Element> content, scroller, thumb;
};

}  // namespace Engine
