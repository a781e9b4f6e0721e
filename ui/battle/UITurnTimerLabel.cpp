#include "ui/battle/UITurnTimerLabel.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/values/Format.h"
#include "framework/events/EventRouter.h"
#include "game/battle/events/TurnEvents.h"

namespace UI {

using namespace Contexts::Game::GameEvents;

void UITurnTimerLabel::OnEnabled() {
    Show(0);
    auto& router = *Orvex::EventRouting::EventRouter::Singleton();
    router.Subscribe<TurnTimerTickEvent>(
        this, [this](const TurnTimerTickEvent& tick) { Show(tick.RemainingSec); }, disposables);
    router.Subscribe<TurnTimerOverEvent>(this, [this] { Show(0); }, disposables);
}

void UITurnTimerLabel::Show(int seconds) {
    if (const auto group = GetComponent<Engine::CanvasGroup>()) group->SetAlpha(seconds > 0 ? 1 : 0);
    label->SetText(seconds <= 0 ? "--:--" : Engine::Format("{0:00}:{1:00}", seconds / 60 % 60, seconds % 60));
}

}  // namespace UI
