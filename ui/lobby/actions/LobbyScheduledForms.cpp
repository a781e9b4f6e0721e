#include "ui/lobby/actions/LobbyScheduledForms.h"

#include "engine/objects/Finally.h"
#include "engine/tasks/Waits.h"
#include "framework/events/EventRouter.h"
#include "framework/forms/FormManager.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/ArenasController.h"
#include "game/meta/HeroStatsController.h"
#include "ui/lobby/LobbyEvents.h"
#include "ui/lobby/forms/LevelUpForm.h"
#include "ui/lobby/forms/QuietForms.h"

namespace Contexts::Lobby::Actions {

using Kernel::Controllers::ArenasController;
using Kernel::Controllers::HeroStatsController;
using Orvex::EventRouting::EventRouter;
using Orvex::FormManagement::FormManager;
using UI::Forms::LevelUpForm;
using UI::Forms::NewArenaForm;

void LobbyCheckArenaChangedAction::Enter() {
    ::Controllers::Get<ArenasController>()->CheckArenaChanged();
    Finish();
}

void LobbyShowScheduledFormsAsyncAction::Enter() {
    ShowScheduledFormsAsync().Forget();
    EventRouter::Singleton()->Publish(LobbyEvents::StartShowScheduledFormsEvent());
}

void LobbyShowScheduledFormsAsyncAction::Exit() {
    const auto levelUp = FormManager::Singleton()->GetForm<LevelUpForm>();
    if (levelUp && levelUp->IsOpen()) levelUp->Close();
    EventRouter::Singleton()->Publish(LobbyEvents::AllScheduledFormsClosedEvent());
}

Engine::Task<> LobbyShowScheduledFormsAsyncAction::ShowScheduledFormsAsync() {
    using Self = LobbyShowScheduledFormsAsyncAction;
    const auto visit = EntryToken();
    for (const Step step : {&Self::ShowNewArena, &Self::ShowLevelUp}) {
        const auto shown = (this->*step)();
        co_await shown.Ended();
        if (visit.IsCancelled()) co_return;
    }
    // Never within `Enter`: whoever hears that it is over has to have heard the beginning.
    co_await Engine::NextFrame(visit);
    Finish();
}

Engine::Task<> LobbyShowScheduledFormsAsyncAction::ShowNewArena() {
    const auto arenas = ::Controllers::Get<ArenasController>();
    if (!arenas->NeedAnimateArenaChange()) co_return;
    co_await Engine::WhenAll(arenas->ExecuteActivitiesAsync(), ShowNewArenaForm());
}

Engine::Task<> LobbyShowScheduledFormsAsyncAction::ShowNewArenaForm() {
    co_await Engine::Delay(500);
    const auto form = FormManager::Singleton()->GetForm<NewArenaForm>();
    if (!form) co_return;
    const Engine::Finally close([form] {  // also when the player has left for a battle meanwhile
        if (form) form->Close();
    });
    co_await form->OpenAsync();
    co_await Engine::Delay(500);
}

Engine::Task<> LobbyShowScheduledFormsAsyncAction::ShowLevelUp() {
    return ::Controllers::Get<HeroStatsController>()->CheckHeroLevelChangedAsync();
}

}  // namespace Contexts::Lobby::Actions
