#pragma once

#include "engine/scene/RectTransform.h"

#include <cstdint>
#include <span>
#include <utility>
#include <vector>

namespace Engine {

class CanvasGroup;
class Clip;
class GameObject;
class Graphic;

/// The graphics of a canvas in drawing order, each with the group and the clip that apply to it. Drawing and hit tests
/// both use this list.
class CanvasContents {
public:
    struct Item {
        Graphic* graphic;
        int group;  ///< index of the nearest group, or -1; the same for `clip`
        int clip;
    };

    /// Collects the graphics again if anything on any canvas was added, removed, reordered or switched on or off.
    void Update(GameObject& root);
    /// Whether the list or a clip has changed since the last call.
    bool TakeChange() { return std::exchange(changed, false); }

    std::span<const Item> Items() const { return items; }

    float Alpha(int group) const { return group < 0 ? 1 : groups[static_cast<std::size_t>(group)].alpha; }
    bool BlocksPointer(int group) const;
    /// Returns the bounds of a clip in canvas units, or null for -1.
    const Rect* ClipBounds(int clip) const {
        return clip < 0 ? nullptr : &clips[static_cast<std::size_t>(clip)].bounds;
    }
    bool IsInsideClips(int clip, glm::vec2 screenPoint) const;

private:
    struct Group {
        const CanvasGroup* group;
        int parent;
        float alpha;
    };
    struct Clipping {
        const Clip* clip;
        int parent;
        Rect bounds;
    };

    // Both register the object's own group or clip, if any, and return the index that applies from there on: a group to
    // the object and everything below, a clip only to what is below.
    int AddGroup(const GameObject& object, int group);
    int AddClip(const GameObject& object, int clip);
    void AddAncestors(const GameObject* object, int& group, int& clip);
    void Collect(GameObject& object, int group, int clip);
    /// Recalculates the groups' alpha and the clips' bounds, which change without notice.
    void UpdateGroups();

    std::vector<Item> items;
    std::vector<Group> groups;
    std::vector<Clipping> clips;
    std::uint32_t lastChangeCount = 0;
    bool changed = true;
};

}  // namespace Engine
