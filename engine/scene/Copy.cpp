/*
 * Copies an object tree in two passes. The first builds new objects and components, copies their
 * fields and records in Replacements which copy stands for which original; the second redirects
 * the references that still point into the original. The copy belongs to no scene during both, so
 * its hooks wait until Wake hands it to a parent or to the active scene.
 */
#include "engine/scene/Copy.h"

#include "engine/fields/ClassInfo.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"

#include <algorithm>
#include <utility>

namespace Engine {
namespace {

void CopyComponents(const GameObject& source, GameObject& copy, Replacements& replacements) {
    for (const auto& component : source.Components()) {
        const auto& info = Classes::Of(*component);
        Ref<Component> made = &copy.GetTransform();
        // CreateAsleep has already given the copy its transform, so that one is filled in and no
        // second one is added.
        if (component.Get() != &source.GetTransform()) {
            if (!info.make) throw std::logic_error(std::string(info.fullName) + " can't be copied");
            made = copy.AddComponent(info.make().As<Component>());
        }
        info.copyFields(*component, *made);
        replacements.Add(*component, *made);
    }
}

Ref<GameObject> Wake(Own<GameObject> object, const Ref<GameObject>& parent) {
    return parent ? parent->Adopt(std::move(object)) : Scenes::Active()->Adopt(std::move(object));
}

}  // namespace

void RemapReferencesBelow(const GameObject& object, const Replacements& replacements) {
    for (const auto& component : object.Components()) {
        const auto& info = Classes::Of(*component);
        try {
            info.remapReferences(*component, replacements);
        } catch (const std::exception& error) {
            throw FieldError("\"" + object.Name() + "\" " + std::string(info.name) + ": " + error.what());
        }
    }
    // Outside the try block, so an error from a child is labelled once, with the child's own name.
    for (const auto& child : object.Children()) RemapReferencesBelow(*child, replacements);
}

Own<GameObject> CopyAsleep(const GameObject& source) {
    Replacements replacements;
    const auto copyBelow = [&](const auto& self, const GameObject& original) -> Own<GameObject> {
        auto copy = GameObject::CreateAsleep(original.name, original.rectangle != nullptr);
        copy->active = original.active;
        replacements.Add(const_cast<GameObject&>(original), *copy);
        CopyComponents(original, *copy, replacements);
        for (const auto& child : original.children) copy->Adopt(self(self, *child));
        return copy;
    };
    auto copy = copyBelow(copyBelow, source);
    // Waits for the whole tree, since a field may refer to an object that is copied later.
    RemapReferencesBelow(*copy, replacements);
    return copy;
}

Ref<GameObject> Copy(Ref<GameObject> source, Ref<GameObject> parent) { return Wake(CopyAsleep(*source), parent); }

Ref<Component> CopyWithObject(const Component& source, Ref<GameObject> parent) {
    const auto siblings = source.GetGameObject().Components();
    // CopyComponents keeps the order and the transform comes first, so the index carries over:
    // with a transform, A and B, B is at 2 in the original and in the copy.
    const auto index = std::ranges::find(siblings, &source, &Own<Component>::Get) - siblings.begin();
    auto copy = CopyAsleep(source.GetGameObject());
    const Ref<Component> copiedComponent =
        copy->Components()[static_cast<std::size_t>(index)];  // hooks may change the list
    Wake(std::move(copy), parent);
    return copiedComponent;
}

// An object with a transform and one more component gives three entries, a template of it four;
// children are left out.
std::vector<Object*> ReferenceTargets(Object& object) {
    std::vector<Object*> parts{&object};
    auto* top = dynamic_cast<GameObject*>(&object);
    if (auto* asset = dynamic_cast<Template*>(&object)) {
        top = &asset->Root();
        parts.push_back(top);
    }
    if (top) {
        for (const auto& component : top->Components()) parts.push_back(component.Get());
    }
    return parts;
}

}  // namespace Engine
