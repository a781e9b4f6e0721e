#pragma once

#include "engine/canvas/Selectable.h"
#include "engine/objects/Signal.h"

#include <vector>

namespace Engine {

class ToggleGroup;

/// A switch that is on or off; in a group, one of several choices.
class Toggle final : public Selectable, public IClickHandler {
public:
    bool IsOn() const { return isOn; }
    void SetIsOn(bool on) { Set(on, true); }
    /// Sets the state without notifying the subscribers of `ValueChanged`.
    void SetIsOnQuietly(bool on) { Set(on, false); }
    Signal<bool>& ValueChanged() { return valueChanged; }

    void OnClick(const PointerEvent& event) override;

private:
    friend class ToggleGroup;

    void OnEnabled() override;
    void OnDisabled() override;
    void Set(bool on, bool notify);
    void ShowMark();

    Signal<bool> valueChanged;
    bool isOn = false;
    OptionalRef<GameObject> mark;  // shown while it is on
    OptionalRef<ToggleGroup> group;

    BOOST_DESCRIBE_CLASS(Toggle, (Selectable), (SetIsOn), (), (isOn, mark, group))
};

/// A set of toggles of which only one can be on. When the choice changes, the old toggle's `ValueChanged` comes first.
class ToggleGroup final : public Component {
public:
    bool AllowsNone() const { return allowsNone; }
    void SetAllowsNone(bool on) { allowsNone = on; }
    Ref<Toggle> Chosen() const;

private:
    friend class Toggle;

    void Choose(Toggle& toggle, bool notify);

    std::vector<Ref<Toggle>> toggles;
    bool allowsNone = false;

    BOOST_DESCRIBE_CLASS(ToggleGroup, (Component), (), (), (allowsNone))
};

}  // namespace Engine
