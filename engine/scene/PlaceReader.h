#pragma once

#include "engine/fields/FieldPlace.h"
#include "engine/fields/JsonDocument.h"
#include "engine/scene/RectTransform.h"

namespace Engine {

// How files write where an object is. Only what is written changes: a copy of a template keeps the rest.

/// "rect": anchor, pivot, position, size, margin, rotation, scale.
void ReadRect(RectTransform& rectangle, const JsonValue& json, const FieldPlace& place);
/// "place": position, rotation, scale.
void ReadPlace(Transform& transform, const JsonValue& json, const FieldPlace& place);

}  // namespace Engine
