#pragma once

#include "engine/objects/Ref.h"
#include "engine/scene/GameObject.h"

namespace Engine {

/// Whether a component is to be drawn. What was destroyed in this frame isn't, though it still exists.
template <class T>
bool ShouldDraw(const Ref<T>& component) {
    return component && !component->GetGameObject().IsCondemned();
}

}  // namespace Engine
