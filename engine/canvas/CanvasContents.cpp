#include "engine/canvas/CanvasContents.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasSearch.h"
#include "engine/canvas/Clip.h"
#include "engine/canvas/FindActiveComponent.h"
#include "engine/canvas/Graphic.h"

namespace Engine {
namespace {

Rect CanvasBounds(const RectTransform& rectangle) {
    const auto [min, size] = rectangle.LocalRect();
    glm::vec2 low(1e9f), high(-1e9f);
    for (const auto corner : {glm::vec2(0, 0), glm::vec2(1, 0), glm::vec2(0, 1), glm::vec2(1, 1)}) {
        const auto point = glm::vec2(rectangle.TransformPoint(glm::vec3(min + size * corner, 0)));
        low = glm::min(low, point);
        high = glm::max(high, point);
    }
    return {low, high - low};
}

}  // namespace

void CanvasContents::Update(GameObject& root) {
    const auto changeCount = GameObject::CanvasChangeCount();
    if (lastChangeCount != changeCount) {
        lastChangeCount = changeCount;
        changed = true;
        items.clear();
        groups.clear();
        clips.clear();
        int group = -1, clip = -1;
        AddAncestors(root.Parent(), group, clip);
        Collect(root, group, clip);
    }
    UpdateGroups();
}

/// A nested canvas is sorted separately, but the groups and clips around it still apply.
void CanvasContents::AddAncestors(const GameObject* object, int& group, int& clip) {
    if (!object) return;
    AddAncestors(object->Parent(), group, clip);
    group = AddGroup(*object, group);
    clip = AddClip(*object, clip);
}

int CanvasContents::AddGroup(const GameObject& object, int group) {
    const auto* found = FindActiveComponent<CanvasGroup>(object);
    if (!found) return group;
    groups.push_back({found, group, 1});
    return static_cast<int>(groups.size()) - 1;
}

int CanvasContents::AddClip(const GameObject& object, int clip) {
    const auto* found = FindActiveComponent<Clip>(object);
    if (!found) return clip;
    clips.push_back({found, clip, {}});
    return static_cast<int>(clips.size()) - 1;
}

void CanvasContents::Collect(GameObject& object, int group, int clip) {
    group = AddGroup(object, group);
    for (const auto& component : object.Components()) {
        auto* graphic = component->IsActiveAndEnabled() ? dynamic_cast<Graphic*>(component.Get()) : nullptr;
        if (!graphic) continue;
        graphic->canvasEntry = {this, group, clip};
        items.push_back({graphic, group, clip});
    }
    clip = AddClip(object, clip);
    for (const auto& child : object.Children()) {
        if (child->IsActive() && child->GetRect() && !FindActiveComponent<Canvas>(*child)) Collect(*child, group, clip);
    }
}

void CanvasContents::UpdateGroups() {
    for (auto& group : groups) {  // parents come first
        group.alpha = group.group->Alpha() * (group.group->IgnoresParentGroups() ? 1 : Alpha(group.parent));
    }
    for (auto& clip : clips) {
        auto bounds = CanvasBounds(clip.clip->GetRect());
        if (const auto* parentBounds = ClipBounds(clip.parent)) bounds = bounds.Intersection(*parentBounds);
        if (std::exchange(clip.bounds, bounds) != bounds) changed = true;
    }
}

bool CanvasContents::BlocksPointer(int group) const {
    while (group >= 0) {
        const auto& current = groups[static_cast<std::size_t>(group)];
        if (!current.group->BlocksPointer()) return false;
        if (current.group->IgnoresParentGroups()) break;
        group = current.parent;
    }
    return true;
}

bool CanvasContents::IsInsideClips(int clip, glm::vec2 screenPoint) const {
    for (; clip >= 0; clip = clips[static_cast<std::size_t>(clip)].parent) {
        const auto& rectangle = clips[static_cast<std::size_t>(clip)].clip->GetRect();
        const auto point = ScreenToLocal(rectangle, screenPoint);
        if (!point || !rectangle.LocalRect().Contains(*point)) return false;
    }
    return true;
}

}  // namespace Engine
