#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"
#include "framework/core/CompositeDisposable.h"

namespace Contexts::Game::GameEvents {
struct StacksRefreshStatusEvent;
}

namespace UI {

/// The button that replaces the stacks in the hand for a price in gems.
class UIStacksRefreshButton final : public Engine::Component {
protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void ShowStatus(const Contexts::Game::GameEvents::StacksRefreshStatusEvent& status);

    Engine::Ref<Engine::Text> priceLabel;
    Engine::Ref<Engine::Button> button;

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(UIStacksRefreshButton, (Engine::Component), (), (), (priceLabel, button))
};

}  // namespace UI
