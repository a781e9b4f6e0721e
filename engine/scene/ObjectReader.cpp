/*
 * Builds sleeping objects in two passes. `Make`, `Apply`, `MakeChildren` and `MakeComponents` call
 * each other down the JSON, create the tree with its transforms, and queue each object and
 * component next to the JSON that describes it. `ReadFields` then works through the queues, when
 * everything a field may refer to exists. The queues hold plain pointers, so the JSON and the
 * objects must stay alive until `ReadFields` is done. During that step `Resolve` and `Find` look
 * up "#" references among the objects the file describes.
 */
#include "engine/scene/ObjectReader.h"

#include "engine/assets/Assets.h"
#include "engine/fields/Fields.h"
#include "engine/scene/Copy.h"
#include "engine/scene/PlaceReader.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/Template.h"

#include <algorithm>
#include <iterator>
#include <set>

namespace Engine {
namespace {

std::string TextOf(const JsonValue& value, const FieldPlace& place) {
    std::string text;
    ReadField(text, value, place);
    return text;
}

}  // namespace

std::vector<Own<GameObject>> ObjectReader::ReadScene(const JsonValue& json) {
    const FieldPlace place(*this, "");
    const auto* list = json.IsObject() ? json.Find("objects") : nullptr;
    if (!list || !list->IsList()) place.Fail("a scene is an object with a list \"objects\"");
    for (const auto& member : json) {
        // Unknown members are errors here, as in objects and components, so a misspelt name
        // doesn't pass silently.
        if (member.Key() != "objects") place.Fail("a scene has no \"" + std::string(member.Key()) + "\"");
    }
    std::vector<Own<GameObject>> objects;
    for (const auto& object : *list) objects.push_back(Make(object, false));
    // This stands outside the `try` below, so its errors keep the more exact place they were
    // reported with.
    ReadFields();
    try {
        for (const auto& object : objects) RemapReferencesBelow(*object, Replacements());
    } catch (const std::exception& error) {
        place.Fail(error.what());
    }
    return objects;
}

// The name is read before everything else, so that later errors can say which object they concern.
// An object without a name gets an empty one.
Own<GameObject> ObjectReader::Make(const JsonValue& json, bool belowRectangle) {
    if (!json.IsObject()) FieldPlace(*this, "").Fail("expected an object");
    const auto* nameValue = json.Find("name");
    const auto name = nameValue ? TextOf(*nameValue, FieldPlace(FieldPlace(*this, ""), "name")) : std::string();
    const FieldPlace place(*this, name);

    Own<GameObject> object;
    if (const auto* templateValue = json.Find("template")) {
        const auto path = TextOf(*templateValue, FieldPlace(place, "template"));
        const auto found = Assets::TryLoad<Template>(path);
        if (!found) FieldPlace(place, "template").Fail("there is no template \"" + path + "\"");
        // The template's own reading led here, so its objects aren't complete and can't be copied
        // yet.
        if (found->IsBeingRead()) FieldPlace(place, "template").Fail("\"" + path + "\" refers back to this file");
        object = CopyAsleep(found->Root());
        // Without a name in the file, the copy keeps the one of the template's root.
        if (!name.empty()) object->SetName(name);
    } else {
        // "rect" forces a rectangle. Otherwise a child takes after its parent, unless "place" asks
        // for a plain transform.
        object = GameObject::CreateAsleep(name, json.Find("rect") || (belowRectangle && !json.Find("place")));
    }
    Apply(*object, json, place);
    return object;
}

/// Applies the file's description to an object, which may be new or have come with a template.
void ObjectReader::Apply(GameObject& object, const JsonValue& json, const FieldPlace& place) {
    // Children that came with a template get here too if the file changes them, so "#" references
    // find them by name first.
    fileObjects.push_back(&object);
    pendingObjects.push_back({&object, &json});
    for (const auto& member : json) {
        const FieldPlace at(place, member.Key());
        if (member.Key() == "active") {
            // Set directly instead of through `SetActive`: the object is asleep, so there are no
            // hooks to run.
            ReadField(object.active, member, at);
        } else if (member.Key() == "rect") {
            // Only an object from a template can fail this, since `Make` gives every new object
            // with "rect" a rectangle.
            if (!object.GetRect()) at.Fail("this template has no rectangle");
            ReadRect(*object.GetRect(), member, at);
        } else if (member.Key() == "place") {
            ReadPlace(object.GetTransform(), member, at);
        } else if (member.Key() == "components") {
            MakeComponents(object, member, at);
        } else if (member.Key() == "children") {
            MakeChildren(object, member, at);
        } else if (member.Key() != "name" && member.Key() != "template" && member.Key() != "set") {
            place.Fail("an object has no \"" + std::string(member.Key()) + "\"");
        }
    }
    // This waits until the loop is done, since a path may lead to children that the loop has just
    // created. Only the entries that create something are handled now; `ReadFields` does the
    // others.
    const auto* changes = json.Find("set");
    if (!changes) return;
    const FieldPlace set(place, "set");
    if (!changes->IsObject()) set.Fail("expected an object");
    for (const auto& change : *changes) {
        const FieldPlace at(set, change.Key());
        if (change.Key().ends_with(".children")) {
            MakeChildren(*FindTarget(object, change.Key(), at).object, change, at);
        } else if (change.Key().ends_with(".components")) {
            MakeComponents(*FindTarget(object, change.Key(), at).object, change, at);
        }
    }
}

/// An entry with the name of a child that came with a template changes that child. If several share the name, they are
/// matched in order; all other entries create new children.
void ObjectReader::MakeChildren(GameObject& object, const JsonValue& json, const FieldPlace& place) {
    if (!json.IsList()) place.Fail("expected a list");
    // The list is taken before anything is added, so an entry never matches a child that an
    // earlier entry created. If the template has two children "row" and the file three, the first
    // two entries change those and the third creates another.
    std::vector<GameObject*> existing;
    for (const auto& child : object.Children()) existing.push_back(child.Get());
    for (const auto& child : json) {
        const auto* name = child.IsObject() ? child.Find("name") : nullptr;
        const auto found = !name || name->Text().empty() ? existing.end()
                                                         : std::ranges::find(existing, name->Text(), &GameObject::Name);
        if (found == existing.end()) {
            object.Adopt(Make(child, object.GetRect() != nullptr));
            continue;
        }
        // The place starts anew at the child's name, as it does in `Make`, instead of continuing
        // the parent's.
        const FieldPlace at(*this, name->Text());
        if (child.Find("template")) {
            at.Fail(
                "\"" + object.Name() +
                "\" has one already; change it without \"template\", or name this one otherwise");
        }
        Apply(**found, child, at);
        // Removing the match makes the next entry with the same name find the next child.
        existing.erase(found);
    }
}

void ObjectReader::MakeComponents(GameObject& object, const JsonValue& json, const FieldPlace& place) {
    if (!json.IsObject()) place.Fail("expected components by their classes' names");
    for (const auto& member : json) {
        const auto& info = Classes::Find(member.Key(), place);
        // `Find` returns one member per key, so with a repeated key some member differs from the
        // one found.
        if (json.Find(member.Key()) != &member) {
            place.Fail("\"" + std::string(member.Key()) + "\" stands here twice; several make a list");
        }
        if (!member.IsList()) {
            AddComponent(object, info, member, 0, place);
            continue;
        }
        // The position in the list says which component of that class is meant. If a template
        // brought one and the list has two entries, the first changes it and the second adds
        // another.
        int index = 0;
        for (const auto& item : member) AddComponent(object, info, item, index++, place);
    }
}

void ObjectReader::AddComponent(
    GameObject& object, const ClassInfo& info, const JsonValue& json, int index, const FieldPlace& place) {
    // If the component came with a template, the file only changes it.
    for (const auto& existing : object.Components()) {
        // `index` only counts down on components of exactly this class, because `&&` skips the
        // decrement for others. With index 1, the first match lowers it to 0 and the second is
        // taken.
        if (Classes::TryOf(*existing) == &info && index-- == 0) {
            pendingComponents.push_back({existing.Get(), &json, object.Name()});
            return;
        }
    }
    auto made = info.make ? info.make() : Own<Object>();
    // The pointer is taken before `made` hands its ownership to the object; the queue needs it
    // later.
    auto* component = dynamic_cast<Component*>(made.Get());
    if (!component) place.Fail("\"" + std::string(info.name) + "\" is no component that can be made");
    object.AddComponent(std::move(made).As<Component>());
    pendingComponents.push_back({component, &json, object.Name()});
}

// Component fields come first and "set" second, so "set" wins over values from "components".
// `Apply` queues a parent before its children, so where both set the same field, the child's own
// "set" has the last word.
void ObjectReader::ReadFields() {
    for (const auto& [component, json, object] : pendingComponents) {
        const auto& info = Classes::Of(*component);
        const FieldPlace outer(*this, object);
        const FieldPlace place(outer, info.name);
        if (!json->IsObject()) place.Fail("expected an object with fields");
        for (const auto& member : *json) {
            if (!info.readMember(*component, member, place)) {
                place.Fail(std::string(info.name) + " has no field \"" + std::string(member.Key()) + "\"");
            }
        }
    }
    for (const auto& [object, json] : pendingObjects) {
        const auto* changes = json->Find("set");
        if (!changes) continue;
        const FieldPlace outer(*this, object->Name());
        const FieldPlace place(outer, "set");
        for (const auto& change : *changes) Set(*object, change, place);
    }
}

// Splits the path at its dots; what follows the last one is the field. In "caption.Text.color",
// "caption" is an object below, "Text" is a class if no object below has that name, and "color"
// remains. A path without dots names a field of the object itself. `field` points into the path's
// text, which must outlive the result.
ObjectReader::Target ObjectReader::FindTarget(GameObject& object, std::string_view path, const FieldPlace& place) {
    Target target{&object, nullptr, path};
    for (auto dot = path.find('.'); dot != std::string_view::npos; dot = path.find('.')) {
        const auto segment = path.substr(0, dot);
        path.remove_prefix(dot + 1);
        if (auto* below = target.object->Find(segment)) {
            // A second class name is refused, since a path can name only one component.
            target.object = below;
        } else if (const auto* info = target.component ? nullptr : Classes::Find(segment)) {
            target.component = info;
        } else {
            place.Fail("there is no \"" + std::string(segment) + "\" in \"" + target.object->Name() + "\"");
        }
    }
    target.field = path;
    return target;
}

void ObjectReader::Set(GameObject& object, const JsonValue& setting, const FieldPlace& set) {
    const auto key = setting.Key();
    const FieldPlace place(set, key);
    const auto [target, component, field] = FindTarget(object, key, place);
    if (!component) {
        if (field == "children" || field == "components") return;  // done in `Apply`
        if (field == "active") return ReadField(target->active, setting, place);
        if (field == "rect" && target->GetRect()) return ReadRect(*target->GetRect(), setting, place);
        if (field == "place") return ReadPlace(target->GetTransform(), setting, place);
    }
    // `readMember` adds the field's name itself.
    const auto owner = field == key ? set : FieldPlace(set, key.substr(0, key.size() - field.size() - 1));
    // If the path names no class, the first component that knows the field takes it.
    for (const auto& candidate : target->Components()) {
        const auto& info = Classes::Of(*candidate);
        if (component && &info != component) continue;
        if (info.readMember(*candidate, setting.Renamed(field), owner)) return;
    }
    place.Fail("nothing on \"" + target->Name() + "\" has a field \"" + std::string(field) + "\"");
}

// Takes a path such as "row/title" without its "#". Returns null if a part of it isn't found, but
// throws if the first part is ambiguous.
GameObject* ObjectReader::Find(std::string_view path) const {
    const auto first = path.substr(0, path.find('/'));
    // A set, because searching from several objects can reach the same one repeatedly, which must
    // not count as ambiguous.
    std::set<GameObject*> candidates;
    std::ranges::copy_if(fileObjects, std::inserter(candidates, candidates.end()), [&](const auto* object) {
        return object->Name() == first;
    });
    if (candidates.empty()) {  // the object may have come with a template
        for (const auto* object : fileObjects) candidates.insert(object->Find(first));
        candidates.erase(nullptr);
    }
    if (candidates.size() > 1) {
        const std::string name(first);
        throw FieldError(file + ": \"#" + name + "\" may be several objects; say which, as in \"#row/" + name + "\"");
    }
    auto* found = candidates.empty() ? nullptr : *candidates.begin();
    // Each round drops one part and searches below the last match. As `GameObject::Find` looks
    // through all descendants, a path may leave out levels.
    while (found && path.find('/') != std::string_view::npos) {
        path.remove_prefix(path.find('/') + 1);
        found = found->Find(path.substr(0, path.find('/')));
    }
    return found;
}

std::vector<Object*> ObjectReader::Resolve(std::string_view reference) {
    if (reference.starts_with('#')) {
        auto* object = Find(reference.substr(1));
        return object ? ReferenceTargets(*object) : std::vector<Object*>();
    }
    return Assets::Resolve(reference);
}

Object* ObjectReader::MakeInlineObject(const JsonValue& value, const FieldPlace& place) {
    return Assets::MakeInlineObject(value, place);
}

}  // namespace Engine
