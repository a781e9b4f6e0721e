#include "game/app/demo/EventsWindow.h"

#include "framework/forms/FormManager.h"
#include "framework/time/Horlan.h"
#include "framework/time/HorlanExtensions.h"
#include "framework/time/LiveOpsScheduler.h"
#include "game/app/TimeController.h"
#include "game/app/demo/WalletWindow.h"
#include "game/shared/Localization.h"

namespace Contexts::Demo {

using Engine::TimeSpan;
using GameUtils::SafeLocalize;
using Kernel::Controllers::TimeController;
using Orvex::HorlanLoop::Horlan;
using Orvex::HorlanLoop::LiveOps::LiveOpsScheduler;
using Orvex::HorlanLoop::LiveOps::LiveOpsState;

void EventRow::OnStart() {
    button->Clicked().Subscribe(this, [this] { PlanOrEnd(); });
}

void EventRow::Plan() {
    const auto scheduler = LiveOpsScheduler::Singleton();
    const auto state = scheduler->GetState(liveOpsId);
    if (state == LiveOpsState::Scheduled || state == LiveOpsState::Started) return;
    const auto start = Horlan::Singleton()->UtcNow() + TimeSpan::FromHours(startsInHours);
    scheduler->Schedule(liveOpsId, start, start + TimeSpan::FromHours(lastsHours));
}

void EventRow::PlanOrEnd() {
    const auto scheduler = LiveOpsScheduler::Singleton();
    switch (scheduler->GetState(liveOpsId)) {
        case LiveOpsState::Scheduled:
            return scheduler->Cancel(liveOpsId);
        case LiveOpsState::Started:
            return scheduler->Complete(liveOpsId);
        default:
            Plan();
    }
}

void EventRow::Show() {
    const auto* slot = LiveOpsScheduler::Singleton()->TryGetSlot(liveOpsId);
    const auto now = Horlan::Singleton()->UtcNow();
    if (slot && slot->State == LiveOpsState::Scheduled) {
        state->SetText(
            SafeLocalize("Demo/Events/OpensIn", TimeController::ToShortFormattedTime(slot->StartDateTime - now)));
        caption->SetText(SafeLocalize("Demo/Events/Cancel"));
    } else if (slot && slot->State == LiveOpsState::Started) {
        state->SetText(
            SafeLocalize("Demo/Events/OpenFor", TimeController::ToShortFormattedTime(slot->EndDateTime - now)));
        caption->SetText(SafeLocalize("Demo/Events/End"));
    } else {
        const bool isOver = slot && slot->State == LiveOpsState::Completed;
        state->SetText(SafeLocalize(isOver ? "Demo/Events/Over" : "Demo/Events/NotPlanned"));
        caption->SetText(SafeLocalize("Demo/Events/Plan"));
    }
}

void EventsWindow::FormInitialized() {
    DemoWindow::FormInitialized();
    const auto skip = [this](Engine::Ref<Engine::Button> button, TimeSpan time) {
        button->Clicked().Subscribe(this, [time] { AddTimeOffset(*Horlan::Singleton(), time); });
    };
    skip(hour, TimeSpan::FromHours(1));
    skip(day, TimeSpan::FromDays(1));
    wallet->Clicked().Subscribe(this, [] { OpenForm<WalletWindow>(*Orvex::FormManagement::FormManager::Singleton()); });
    today->Clicked().Subscribe(this, [] { ResetTimeOffset(*Horlan::Singleton()); });
}

void EventsWindow::OnUpdate() {
    clock->SetText(Horlan::Singleton()->Now().ToText("dd.MM.yyyy  HH:mm"));
    for (const auto& row : rows) row->Show();
}

}  // namespace Contexts::Demo
