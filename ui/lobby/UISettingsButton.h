#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Subscription.h"

namespace UI {

/// Makes the button on the same object open the settings.
class UISettingsButton final : public Engine::Component {
protected:
    void OnEnabled() override;
    void OnDisabled() override { subscription.Dispose(); }

private:
    Engine::Subscription subscription;

    BOOST_DESCRIBE_CLASS(UISettingsButton, (Engine::Component), (), (), ())
};

}  // namespace UI

/// Shows the program's version.
class UIAppVersionLabel final : public Engine::Component {
protected:
    void OnCreated() override;

private:
    Engine::Ref<Engine::Text> label;

    BOOST_DESCRIBE_CLASS(UIAppVersionLabel, (Engine::Component), (), (), (label))
};
