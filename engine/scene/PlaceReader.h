#pragma once

#include "engine/fields/FieldPlace.h"
#include "engine/fields/JsonDocument.h"
#include "engine/scene/RectTransform.h"

namespace Engine {

// These read an object's position from a file. What the file omits keeps its value, such as that from a template.

/// "rect": anchor, pivot, position, size, margin, rotation, scale.
void ReadRect(RectTransform& rectangle, const JsonValue& json, const FieldPlace& place);
/// "place": position, rotation, scale.
void ReadPlace(Transform& transform, const JsonValue& json, const FieldPlace& place);

}  // namespace Engine
