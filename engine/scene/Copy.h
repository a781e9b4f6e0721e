#pragma once

#include "engine/scene/GameObject.h"

#include <concepts>
#include <vector>

namespace Engine {

class Replacements;

/// Copies an object and all below it with the fields that their classes describe. References inside of it point into
/// the copy, in lists and map keys too. The hooks of an active one have run when this returns.
Ref<GameObject> Copy(Ref<GameObject> source, Ref<GameObject> parent = {});

/// Copies the object that a component is on, and gives the same component of the copy.
Ref<Component> CopyWithObject(const Component& source, Ref<GameObject> parent);
template <std::derived_from<Component> T>
Ref<T> Copy(Ref<T> source, Ref<GameObject> parent = {}) {
    return CopyWithObject(*source, parent).template As<T>();
}

/// The copy sleeps until somebody adopts it.
Own<GameObject> CopyAsleep(const GameObject& source);

/// Leads the references in all fields, of this object and below, to their replacements, and runs the loaded hooks of
/// values.
void SettleBelow(const GameObject& object, const Replacements& replacements);

/// What a reference to this object may mean: itself, a template's top object, and their components.
std::vector<Object*> PartsOf(Object& object);

}  // namespace Engine
