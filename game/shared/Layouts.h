#pragma once

#include "engine/canvas/GridLayout.h"

namespace GameUtils {

/// Arranges everything at once, children before their parents.
void ForceRebuildLayouts(const Engine::GameObject& parent);

/// The middle of an element on a canvas, in the world: `Position` is that of its pivot.
glm::vec3 GetMiddle(const Engine::GameObject& element);

/// Whether its object takes no part in its parent's layout.
bool IsLayoutIgnorer(const Engine::GameObject& object);
int GetChildLayoutIgnorersCount(const Engine::GameObject& parent);

/// Gives the grid the size that its cells need.
void SetSizeDeltaByInnerContent(const Engine::GridLayout& gridLayoutGroup);

/// Whether the canvas groups around it let it be operated and seen.
bool IsInteractableInHierarchy(const Engine::GameObject& go);

}  // namespace GameUtils
