#pragma once

#include "engine/scene/Component.h"

#include <boost/describe.hpp>

namespace Engine {

/// Sets the opacity of everything from its object down, and whether players can operate it or the pointer hits it.
class CanvasGroup final : public Component {
public:
    float Alpha() const { return alpha; }
    void SetAlpha(float value) { alpha = value; }
    bool IsInteractable() const { return interactable; }
    void SetInteractable(bool on) { interactable = on; }
    bool BlocksPointer() const { return blocksPointer; }
    void SetBlocksPointer(bool on) { blocksPointer = on; }
    /// Whether the groups above have no effect from here down.
    bool IgnoresParentGroups() const { return ignoresParentGroups; }
    void SetIgnoresParentGroups(bool on) { ignoresParentGroups = on; }

private:
    float alpha = 1;
    bool interactable = true;
    bool blocksPointer = true;
    bool ignoresParentGroups = false;

    BOOST_DESCRIBE_CLASS(CanvasGroup, (Component), (), (), (alpha, interactable, blocksPointer, ignoresParentGroups))
};

}  // namespace Engine
