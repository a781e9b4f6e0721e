#pragma once

#include "engine/canvas/LayoutGroup.h"

namespace Engine {

/// What has to be arranged with this frame's layout.
class LayoutQueue {
public:
    static void Join(LayoutGroup& group);
    static void Leave(LayoutGroup& group);
    static void Mark(RectTransform& root);

    static void Run();
    static void Rebuild(RectTransform& root);

private:
    /// Finds what nobody has announced.
    static void MarkChanged();
};

}  // namespace Engine
