#include "engine/canvas/Graphic.h"

namespace Engine {

void Graphic::SetColor(glm::vec4 value) {
    if (color == value) return;
    color = value;
    SetVerticesDirty();
}

bool Graphic::Raycast(glm::vec2 screenPoint) const {
    if (!place.contents) return false;
    return place.contents->BlocksPointer(place.group) && place.contents->IsInsideClips(place.clip, screenPoint);
}

void Graphic::SetVerticesDirty() { verticesDirty = true; }
void Graphic::SetMaterialDirty() { SetVerticesDirty(); }

}  // namespace Engine
