#pragma once

#include "engine/elements/Element.h"

namespace Engine {

class JsonValue;

/// Makes a tree of elements from a text, for pictures and tests:
///
/// `{ "name": "Row", "classes": "row wide", "style": "width: 50%", "text": "Hello", "children": [ ... ] }`
///
/// What is made belongs to the parent.
Element& AddTree(Element& parent, const JsonValue& tree);

}  // namespace Engine
