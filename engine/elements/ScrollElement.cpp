#include "engine/elements/ScrollElement.h"

namespace Engine {

ScrollElement::ScrollElement() : content(Make<Element>()), scroller(Make<Element>()), thumb(Make<Element>()) {
    AddClass("scroll-view");
    content->AddClass("scroll-content");
    scroller->AddClass("scroller");
    thumb->AddClass("scroller-thumb");
    AddPart(*content);
    AddPart(*scroller);
    scroller->Add(*thumb);
}

float ScrollElement::Offset() const { return 0; }
void ScrollElement::SetOffset(float) {}
float ScrollElement::Range() const { return 0; }

}  // namespace Engine
