#include "engine/canvas/LayoutQueue.h"

#include "engine/canvas/FindActiveComponent.h"
#include "engine/frame/Log.h"

#include <algorithm>
#include <utility>

namespace Engine {
namespace {

/// Layouts that depend on each other settle in two or three rounds; any that don't continue in the next frame.
constexpr int MaxRounds = 6;

std::vector<Ref<LayoutGroup>> groups;
std::vector<Ref<RectTransform>> marked, running;

/// An object's layout components, looked up once for all four steps.
struct Entry {
    std::vector<ILayoutElement*> elements;
    std::vector<ILayoutController*> controllers;
    std::vector<LayoutGroup*> groups;
};

Entry MakeEntry(const GameObject& object) {
    Entry entry;
    for (const auto& component : object.Components()) {
        if (!component->IsActiveAndEnabled()) continue;
        if (auto* element = dynamic_cast<ILayoutElement*>(component.Get())) entry.elements.push_back(element);
        if (auto* controller = dynamic_cast<ILayoutController*>(component.Get())) {
            entry.controllers.push_back(controller);
        }
        if (auto* group = dynamic_cast<LayoutGroup*>(component.Get())) entry.groups.push_back(group);
    }
    // Components that set their own size run before those that arrange the children in it.
    std::ranges::partition(entry.controllers, [](const auto* item) { return !item->ArrangesChildren(); });
    return entry;
}

/// Lists parents before children. What lies below an object without layout components is laid out separately.
void Collect(const GameObject& object, std::vector<Entry>& entries) {
    auto entry = MakeEntry(object);
    if (entry.elements.empty() && entry.controllers.empty()) return;
    entries.push_back(std::move(entry));
    for (const auto& child : object.Children()) {
        if (child->IsActive() && child->GetRect()) Collect(*child, entries);
    }
}

/// Returns the outermost rectangle whose layout this one affects.
RectTransform& FindRoot(RectTransform& rectangle) {
    auto* root = &rectangle.GetGameObject();
    for (auto* parent = root->Parent(); parent && parent->GetRect(); parent = parent->Parent()) {
        if (!AnyActiveComponent(*parent, &ILayoutController::ArrangesChildren)) break;
        root = parent;
    }
    return *root->GetRect();
}

}  // namespace

void LayoutQueue::Register(LayoutGroup& group) { groups.emplace_back(&group); }
void LayoutQueue::Unregister(LayoutGroup& group) { std::erase(groups, &group); }

void LayoutQueue::Mark(RectTransform& rectangle) {
    if (std::ranges::find(marked, &rectangle) == marked.end()) marked.emplace_back(&rectangle);
}

void LayoutQueue::Rebuild(RectTransform& root) {
    std::vector<Entry> entries;
    Collect(root.GetGameObject(), entries);
    for (int axis = 0; axis < 2; ++axis) {
        for (auto entry = entries.rbegin(); entry != entries.rend(); ++entry) {
            for (auto* element : entry->elements) element->CalculateLayoutInput(axis);
        }
        for (const auto& entry : entries) {
            for (auto* controller : entry.controllers) controller->SetLayout(axis);
            // Anything that changes after this, such as a child that sets its own size, needs another round.
            for (auto* group : entry.groups) group->lastSignature = group->Signature();
        }
    }
}

void LayoutQueue::MarkChanged() {
    for (const auto& group : groups) {
        if (group && !group->GetGameObject().IsCondemned() && group->Signature() != group->lastSignature) {
            Mark(group->GetRect());
        }
    }
}

void LayoutQueue::Run() {
    for (int round = 0; round < MaxRounds; ++round) {
        MarkChanged();
        if (marked.empty()) return;
        std::swap(marked, running);
        std::vector<RectTransform*> roots;
        for (const auto& rectangle : running) {
            if (!rectangle || !rectangle->GetGameObject().IsActiveInHierarchy()) continue;
            auto* root = &FindRoot(*rectangle);
            if (std::ranges::find(roots, root) == roots.end()) roots.push_back(root);
        }
        running.clear();
        for (auto* root : roots) Log::Guard([&] { Rebuild(*root); });
    }
}

}  // namespace Engine
