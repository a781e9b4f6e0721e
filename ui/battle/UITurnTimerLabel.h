#pragma once

#include "engine/canvas/Text.h"
#include "framework/core/CompositeDisposable.h"

namespace UI {

/// The time left in the turn. Hidden while no timer is running.
class UITurnTimerLabel final : public Engine::Component {
protected:
    void OnEnabled() override;
    void OnDisabled() override { disposables.Dispose(); }

private:
    void Show(int seconds);

    Engine::Ref<Engine::Text> label;

    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(UITurnTimerLabel, (Engine::Component), (), (), (label))
};

}  // namespace UI
