#pragma once

#include "engine/input/InputEvents.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Interface for components that receive keys and typed text while they have the focus.
class IFocusHandler {
public:
    virtual void OnFocusBegin() {}
    virtual void OnFocusEnd() {}
    /// Returns true to consume the key, which `Input` then doesn't report.
    virtual bool OnKey(const KeyPressed& key) = 0;
    virtual void OnText(const std::string& text) = 0;

protected:
    ~IFocusHandler() = default;
};

/// The component that gets the keys. A press anywhere else removes the focus.
namespace Focus {

/// Moves the focus to a component. Null, or one that doesn't implement `IFocusHandler`, removes it.
void Set(Ref<Component> component);
Ref<Component> Get();

}  // namespace Focus

}  // namespace Engine
