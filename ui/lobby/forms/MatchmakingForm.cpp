#include "ui/lobby/forms/MatchmakingForm.h"

#include "engine/scene/GameObject.h"
#include "engine/tasks/Waits.h"
#include "framework/kernel/KernelApplication.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/events/TurnEvents.h"
#include "game/meta/ArenasController.h"
#include "game/meta/HeroStatsController.h"
#include "game/shared/Localization.h"
#include "game/shared/RandUtils.h"
#include "ui/lobby/LobbyEvents.h"

#include <algorithm>
#include <ranges>

namespace UI::Forms {

namespace {

constexpr double SearchMilliseconds = 4000;
constexpr int ArenasWithoutSearch = 2;  // the first ones, where the text doesn't mention a search for a rival

/// Whether the battle is being loaded.
bool IsBattleLoading() {
    const auto loader = Orvex::Kernel::KernelApplication::Singleton()->ContextLoader();
    return loader && loader->GetGameObject().IsActive();
}

}  // namespace

void MatchmakingForm::FormOpening() {
    ListeningForm::FormOpening();
    BindBackKey(cancelButton);
    CloseOnClick(cancelButton);
    cancelButton->GetGameObject().SetActive(true);
    ShowAdvice();
    ShowArena();
    Subscribe<Contexts::Game::GameEvents::GameInstalledEvent>([this] { Close(); });
    cts = {};
    RunMatchmaking(cts.Token()).Forget();
}

void MatchmakingForm::FormClosing() {
    cts.Cancel();
    ListeningForm::FormClosing();
}

void MatchmakingForm::ShowAdvice() {
    const auto hero = ::Controllers::Get<Contexts::Kernel::Controllers::HeroStatsController>();
    const auto available = std::views::take(adviceTexts, std::max(hero->TotalPvPAttemps(), 1) + 1);
    adviceLabel->SetText(GameUtils::SafeGetLocalizedString(RandUtils::GetRandomItem(available)));
}

void MatchmakingForm::ShowArena() {
    const auto arenas = ::Controllers::Get<Contexts::Kernel::Controllers::ArenasController>();
    const auto arena = arenas->GetArenaConfig();
    aranaNameLabel->SetText(GameUtils::SafeGetLocalizedString(arena->ArenaName()));
    if (const auto skin = arena->SkinConfig()) aranaArt->SetSprite(skin->Art());
    preparationLabel->SetText(GameUtils::SafeLocalize(
        arenas->CurArena() < ArenasWithoutSearch ? "UI/Matchmaking/BattlePreparation"
                                                 : "UI/Matchmaking/LookingForOpponent"));
}

Engine::Task<> MatchmakingForm::RunMatchmaking(Engine::CancellationToken token) {
    co_await Engine::Delay(SearchMilliseconds, token);
    DisableCancelButton();
    Orvex::EventRouting::EventRouter::Singleton()->Publish(LobbyEvents::StartBattle());
    if (!IsBattleLoading()) Close();
}

void MatchmakingForm::DisableCancelButton() { cancelButton->GetGameObject().SetActive(false); }

}  // namespace UI::Forms
