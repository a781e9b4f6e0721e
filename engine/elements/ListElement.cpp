#include "engine/elements/ListElement.h"

#include <utility>

namespace Engine {

ListElement::ListElement() : scroll(Make<ScrollElement>()) { AddPart(*scroll); }

void ListElement::SetSource(Source value) { source = std::move(value); }
void ListElement::Refresh(int newCount) { count = newCount; }
void ListElement::ScrollTo(int) {}

}  // namespace Engine
