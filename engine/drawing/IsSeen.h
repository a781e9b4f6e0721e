#pragma once

#include "engine/objects/Ref.h"
#include "engine/scene/GameObject.h"

namespace Engine {

/// What was destroyed in this frame is not seen any more, though it still exists.
template <class T>
bool IsSeen(const Ref<T>& component) {
    return component && !component->GetGameObject().IsCondemned();
}

}  // namespace Engine
