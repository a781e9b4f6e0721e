#include "ui/kit/UICurrencyResourcePanel.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"
#include "engine/tasks/Waits.h"
#include "engine/values/Numbers.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/rewards/CurrencyController.h"
#include "game/meta/rewards/RewardsController.h"
#include "game/shared/CommonEvents.h"
#include "ui/lobby/LobbyEvents.h"

#include <algorithm>

namespace UI {

using CommonEvents::CurrencyCountChangedEvent;
using Orvex::EventRouting::EventRouter;

void UICurrencyResourcePanel::OnEnabled() {
    EventRouter::Singleton()->Subscribe<CurrencyCountChangedEvent>(
        this,
        [this](const CurrencyCountChangedEvent& event) {
            if (event.CurrencyType != currencyType) return;
            if (event.Diff >= 0) return CountUpAfterRewardsAsync().Forget();
            const auto left = std::int64_t{targetCount} + event.Diff;
            CountTo(left < 0 ? event.Count : static_cast<int>(left));  // below 0: part of what is in flight is spent
        },
        disposables);
    targetCount = shownCount = GetCount();
    SetCount(shownCount);
    if (!addButton) return;
    disposables.Add(addButton->Clicked().Subscribe(this, [group = Configs::Bank::BankGroupOf(currencyType)] {
        EventRouter::Singleton()->Publish(LobbyEvents::ChangeLobbyTab{Forms::LobbyTabType::Bank});
        EventRouter::Singleton()->Publish(LobbyEvents::SelectBankGroupEvent{group});
    }));
}

void UICurrencyResourcePanel::OnDisabled() {
    disposables.Dispose();
    Engine::Tween::Kill(this);
}

int UICurrencyResourcePanel::GetCount() const {
    return ::Controllers::Get<Contexts::Kernel::Controllers::CurrencyController>()->GetCount(currencyType);
}

Engine::Task<> UICurrencyResourcePanel::AddAfterFlightAsync(int amount, Engine::Task<> flight) {
    ++flyingIconCount;
    co_await flight.Ended();
    --flyingIconCount;
    CountTo(std::min(Engine::ClampToInt(std::int64_t{targetCount} + amount), GetCount()));
}

Engine::Task<> UICurrencyResourcePanel::CountUpAfterRewardsAsync() {
    const auto rewards = ::Controllers::Get<Contexts::Kernel::Controllers::RewardsController>();
    co_await Engine::NextFrame();  // the reward's window opens right after this event
    do {
        co_await rewards->WaitForQueuedRewardsAsync();
        co_await Engine::Until([this] { return flyingIconCount == 0; });
    } while (!rewards->WaitForQueuedRewardsAsync().IsEnded());  // more rewards may have come while coins flew
    CountTo(GetCount());
}

void UICurrencyResourcePanel::CountTo(int count) {
    constexpr float Seconds = 0.5f;
    if (count == targetCount || !IsActiveAndEnabled()) return;
    targetCount = count;
    Engine::Tween::Kill(this);
    const auto show = [](UICurrencyResourcePanel& panel, int number) { panel.SetCount(panel.shownCount = number); };
    Engine::Tweens::FromTo(Engine::Ref(this), shownCount, targetCount, show, Seconds).SetKey(this);
}

void UICurrencyResourcePanel::SetInteractable(bool on) {
    if (addButton) addButton->SetInteractable(on);
    if (plusImage) plusImage->SetActive(on);
}

}  // namespace UI
