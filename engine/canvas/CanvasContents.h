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

/// A canvas' graphics in the order in which they are drawn, each with what holds for it from above. Pointer and drawing
/// both go through this list.
class CanvasContents {
public:
    struct Item {
        Graphic* graphic;
        int group;  ///< the nearest groups and clips above, or -1
        int clip;
    };

    /// Walks through the objects again if anything on a canvas has come, gone or changed places.
    void Update(GameObject& root);
    /// Whether its order or a clip has changed since the last call.
    bool TakeChange() { return std::exchange(changed, false); }

    std::span<const Item> Items() const { return items; }

    float Alpha(int group) const { return group < 0 ? 1 : groups[static_cast<std::size_t>(group)].alpha; }
    bool BlocksPointer(int group) const;
    /// In canvas units; null without a clip.
    const Rect* ClipBounds(int clip) const {
        return clip < 0 ? nullptr : &clips[static_cast<std::size_t>(clip)].bounds;
    }
    bool IsInsideClips(int clip, glm::vec2 screenPoint) const;

private:
    struct Group {
        const CanvasGroup* group;
        int above;
        float alpha;
    };
    struct Clipping {
        const Clip* clip;
        int above;
        Rect bounds;
    };

    // Both note what an object has of its own, and return what holds then: a group for the object and all below it, a
    // clip only for what is below.
    int AddGroup(const GameObject& object, int group);
    int AddClip(const GameObject& object, int clip);
    void AddAbove(const GameObject* object, int& group, int& clip);
    void Walk(GameObject& object, int group, int clip);
    /// Works out how things stand with groups and clips; they change without a word.
    void UpdateGroups();

    std::vector<Item> items;
    std::vector<Group> groups;
    std::vector<Clipping> clips;
    std::uint32_t seenChanges = 0;
    bool changed = true;
};

}  // namespace Engine
