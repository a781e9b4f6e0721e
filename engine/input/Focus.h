#pragma once

#include "engine/input/InputEvents.h"
#include "engine/scene/Component.h"

namespace Engine {

/// A component that takes keys and typed text while it has the focus.
class IFocusHandler {
public:
    virtual void OnFocusBegin() {}
    virtual void OnFocusEnd() {}
    /// True when it took the key; others don't see it then.
    virtual bool OnKey(const KeyPressed& key) = 0;
    virtual void OnText(const std::string& text) = 0;

protected:
    ~IFocusHandler() = default;
};

/// Who gets the keys. A press anywhere else takes the focus away.
namespace Focus {

/// Gives it to a component that implements `IFocusHandler`, or to nobody.
void Set(Ref<Component> component);
Ref<Component> Get();

}  // namespace Focus

}  // namespace Engine
