#include "ui/lobby/actions/LobbyStartBattleAction.h"

#include "framework/kernel/KernelApplication.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/ArenasController.h"
#include "ui/lobby/forms/CurrencyCountForm.h"
#include "ui/lobby/forms/MatchmakingForm.h"

namespace Contexts::Lobby::Actions {

void LobbyStartBattleAction::Answer(const LobbyEvents::StartBattle&) { LoadBattle().Forget(); }

Engine::Task<> LobbyStartBattleAction::LoadBattle() {
    auto& forms = *FormManager::Singleton();
    CloseForm<UI::Forms::LobbyTabsForm>(forms);
    CloseForm<CurrencyCountForm>(forms);
    const auto scene = ::Controllers::Get<Kernel::Controllers::ArenasController>()->GetArenaConfig()->SceneName();
    try {
        co_await Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync(scene);
        co_return;
    } catch (const std::exception&) {
        // The kernel has logged the reason. If the lobby still exists, the player stays there.
    }
    if (!IsActive()) co_return;
    CloseForm<UI::Forms::MatchmakingForm>(forms);
    OpenForm<UI::Forms::LobbyTabsForm>(forms);
    OpenForm<CurrencyCountForm>(forms);
}

}  // namespace Contexts::Lobby::Actions
