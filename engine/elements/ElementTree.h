#pragma once

#include "engine/elements/Element.h"

namespace Engine {

class JsonValue;

/// Creates a tree of elements from JSON, for pictures and tests, and returns its root:
///
/// `{ "name": "Row", "classes": "row wide", "style": "width: 50%", "text": "Hello", "children": [ ... ] }`
///
/// The new elements belong to the tree.
Element& AddTree(Element& parent, const JsonValue& tree);

}  // namespace Engine
