#pragma once

#include "engine/canvas/GridLayout.h"

namespace GameUtils {

/// Rebuilds the layouts of the object and everything below it at once, children before their parents.
void ForceRebuildLayouts(const Engine::GameObject& parent);

/// Returns the centre of a canvas element in world space; `Position` would be its pivot.
glm::vec3 GetWorldCenter(const Engine::GameObject& element);

/// Whether the object takes no part in its parent's layout. True for inactive objects.
bool IsLayoutIgnorer(const Engine::GameObject& object);
int GetChildLayoutIgnorersCount(const Engine::GameObject& parent);

/// Resizes the grid to fit its cells.
void SetSizeDeltaByInnerContent(const Engine::GridLayout& gridLayoutGroup);

/// Whether the surrounding canvas groups leave the object visible and interactable.
bool IsInteractableInHierarchy(const Engine::GameObject& go);

}  // namespace GameUtils
