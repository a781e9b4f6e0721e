#pragma once

#include "engine/canvas/LayoutGroup.h"

namespace Engine {

/// The rectangles waiting for this frame's layout pass.
class LayoutQueue {
public:
    static void Join(LayoutGroup& group);
    static void Leave(LayoutGroup& group);
    static void Mark(RectTransform& root);

    static void Run();
    static void Rebuild(RectTransform& root);

private:
    /// Marks the groups that have changed without a call of `Mark`.
    static void MarkChanged();
};

}  // namespace Engine
