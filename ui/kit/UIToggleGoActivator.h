#pragma once

#include "engine/canvas/Toggle.h"
#include "engine/objects/Subscription.h"

namespace UI {

/// Shows one object while the toggle on its own object is on, and another one while it is off.
class UIToggleGoActivator final : public Engine::Component {
protected:
    void OnEnabled() override;
    void OnDisabled() override { subscription.Dispose(); }

private:
    void Apply(bool isOn);

    Engine::OptionalRef<Engine::GameObject> on;
    Engine::OptionalRef<Engine::GameObject> off;
    Engine::Subscription subscription;

    BOOST_DESCRIBE_CLASS(UIToggleGoActivator, (Engine::Component), (), (), (on, off))
};

}  // namespace UI
