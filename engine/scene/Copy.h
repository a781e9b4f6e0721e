#pragma once

#include "engine/scene/GameObject.h"

#include <concepts>
#include <vector>

namespace Engine {

class Replacements;

/// Copies an object and everything below it, with the fields that their classes describe. References inside the
/// original point into the copy, in lists and map keys too. The hooks of an active copy have run when this returns.
Ref<GameObject> Copy(Ref<GameObject> source, Ref<GameObject> parent = {});

/// Copies the object that a component is on, and returns the copy of that component.
Ref<Component> CopyWithObject(const Component& source, Ref<GameObject> parent);
template <std::derived_from<Component> T>
Ref<T> Copy(Ref<T> source, Ref<GameObject> parent = {}) {
    return CopyWithObject(*source, parent).template As<T>();
}

/// Creates a copy that is asleep until `Adopt` brings it into a scene.
Own<GameObject> CopyAsleep(const GameObject& source);

/// Redirects all references in the fields of this object and below to their replacements, and calls `OnLoaded` on
/// values that have it.
void RemapReferencesBelow(const GameObject& object, const Replacements& replacements);

/// Returns what a reference to this object may stand for: itself, a template's top object, and their components.
std::vector<Object*> ReferenceTargets(Object& object);

}  // namespace Engine
