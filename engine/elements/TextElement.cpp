#include "engine/elements/TextElement.h"

#include <utility>

namespace Engine {

void TextElement::SetText(std::string value) { text = std::move(value); }

}  // namespace Engine
