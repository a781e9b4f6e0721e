#pragma once

#include "engine/scene/Component.h"

#include <boost/describe.hpp>

namespace Engine {

/// Holds for everything on its object and below: how opaque it is, whether it can be operated, whether the pointer
/// meets it at all.
class CanvasGroup final : public Component {
public:
    float Alpha() const { return alpha; }
    void SetAlpha(float value) { alpha = value; }
    bool IsInteractable() const { return interactable; }
    void SetInteractable(bool on) { interactable = on; }
    bool BlocksPointer() const { return blocksPointer; }
    void SetBlocksPointer(bool on) { blocksPointer = on; }
    /// What groups above say doesn't hold from here down.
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
