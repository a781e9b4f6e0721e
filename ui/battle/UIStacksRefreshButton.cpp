#include "ui/battle/UIStacksRefreshButton.h"

#include "framework/events/EventRouter.h"
#include "game/battle/events/HandEvents.h"

namespace UI {

using namespace Contexts::Game::GameEvents;

void UIStacksRefreshButton::OnCreated() {
    canvasGroup = GetComponent<Engine::CanvasGroup>();
    button->SetInteractable(false);
    priceLabel->SetText({});
    auto& router = *Orvex::EventRouting::EventRouter::Singleton();
    button->Clicked().Subscribe(this, [&router] { router.Publish(StacksRefreshClickedEvent()); });
    router.Subscribe<StacksRefreshStatusEvent>(this, &UIStacksRefreshButton::ShowStatus, disposables);
    router.Subscribe<StackDragStartedEvent>(this, [this] { canvasGroup->SetInteractable(false); }, disposables);
    router.Subscribe<StackDragEndedEvent>(this, [this] { canvasGroup->SetInteractable(true); }, disposables);
}

void UIStacksRefreshButton::ShowStatus(const StacksRefreshStatusEvent& status) {
    button->SetInteractable(status.CanRefresh);
    priceLabel->SetText(std::to_string(status.HardPrice));
}

void UIStacksRefreshButton::OnDestroyed() {
    if (button) button->Clicked().Clear();
    disposables.Dispose();
}

}  // namespace UI
