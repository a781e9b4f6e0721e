#pragma once

#include "engine/canvas/Text.h"
#include "framework/core/CompositeDisposable.h"

namespace UI {

/// Shows how many stacks the player may still drop in this turn.
class UIDropsLeft final : public Engine::Component {
protected:
    void OnEnabled() override;
    void OnDisabled() override { disposables.Dispose(); }

private:
    void Show(int count);

    Engine::Ref<Engine::Text> label;

    int dropsLeft = 0;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(UIDropsLeft, (Engine::Component), (), (), (label))
};

}  // namespace UI
