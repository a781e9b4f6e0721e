#pragma once

#include "engine/canvas/LayoutGroup.h"

namespace Engine {

/// The rectangles waiting for this frame's layout pass.
class LayoutQueue {
public:
    static void Register(LayoutGroup& group);
    static void Unregister(LayoutGroup& group);
    static void Mark(RectTransform& root);

    static void Run();
    static void Rebuild(RectTransform& root);

private:
    /// Marks the groups that have changed without a call of `Mark`.
    static void MarkChanged();
};

}  // namespace Engine
