#include "ui/battle/UIBossPlayerInfoPanel.h"

#include "engine/scene/Copy.h"
#include "engine/scene/RectTransform.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/configs/CommonDataProvider.h"
#include "game/battle/events/TurnEvents.h"
#include "game/combat/bots/BossBot.h"
#include "game/meta/ArenasController.h"
#include "game/shared/Hierarchy.h"
#include "game/shared/Localization.h"
#include "ui/kit/SeparateThousands.h"

namespace UI {

using namespace Contexts::Game::GameEvents;
using Contexts::Game::Controllers::GameController;
using Contexts::Game::Controllers::PlayerType;
using SplitState = UIBossHealthbarSplit::SplitState;

void UIBossPlayerInfoPanel::OnEnabled() {
    boss = ::Controllers::Get<GameController>()->RemotePlayer().As<const Contexts::Game::BossBot>();
    if (!boss) return;
    auto& router = *Orvex::EventRouting::EventRouter::Singleton();
    router.Subscribe<BossPlayerPhaseUpdatedEvent>(this, &UIBossPlayerInfoPanel::ShowPhase, disposables);
    router.Subscribe<BossAttackTurnsUpdatedEvent>(this, &UIBossPlayerInfoPanel::ShowAttackTurns, disposables);
    router.Subscribe<TurnStartedEvent>(
        this,
        [this](const TurnStartedEvent& event) {
            if (event.CurrentTurn == PlayerType::RemotePlayer) ShowAttack(true);
        },
        disposables);
    router.Subscribe<TurnEndedEvent>(
        this,
        [this](const TurnEndedEvent& event) {
            if (event.CurrentTurn == PlayerType::RemotePlayer) ShowAttack(false);
        },
        disposables);
    avatar->SetSprite(boss->Config()->Avatar());
    AddMarks();
    ShowPhase();
    ShowAttackTurns();
    ShowAttack(false);
}

void UIBossPlayerInfoPanel::AddMarks() {
    GameUtils::DestroyAllChildren(*checkmarksRoot);
    checkmarks.clear();
    const auto common = ::DataProviders::Get<::DataProviders::CommonDataProvider>();
    const auto arena = ::Controllers::Get<Contexts::Kernel::Controllers::ArenasController>()
                           ->GetArenaConfig()
                           .As<const Configs::BossArenaConfig>();
    for (const auto& phase : arena->Phases()) {
        const auto mark = Engine::Copy(checkmarkTemplate, checkmarksRoot);
        const glm::vec2 anchor(phase.HealthThreshold, 0.5f);
        mark->GetGameObject().GetRect()->SetAnchors(anchor, anchor);
        mark->Init(common->GetPortalsPhaseIcon(static_cast<int>(checkmarks.size())));
        checkmarks.push_back(mark);
    }
}

void UIBossPlayerInfoPanel::ShowPhase() const {
    for (int i = 0; i < static_cast<int>(checkmarks.size()); ++i) {
        const int current = boss->CurPhase();
        checkmarks[static_cast<std::size_t>(i)]->SetState(
            i > current    ? SplitState::Future
            : i == current ? SplitState::Current
                           : SplitState::Done);
    }
    attackText->SetText(GameUtils::SafeLocalize("Battle/AttacksIn", SeparateThousands(boss->AttackDamage())));
}

void UIBossPlayerInfoPanel::ShowAttackTurns() const {
    turnsCounterText->SetText(std::to_string(boss->Config()->AttackInterval() - boss->TurnsSinceAttack()));
}

void UIBossPlayerInfoPanel::ShowAttack(bool isAttacking) const {
    turnsCounterText->GetGameObject().SetActive(!isAttacking);
    attackImage->GetGameObject().SetActive(isAttacking);
}

}  // namespace UI
