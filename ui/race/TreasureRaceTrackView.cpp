#include "ui/race/TreasureRaceTrackView.h"

#include "engine/motion/Tweens.h"
#include "framework/audio/Melodane.h"
#include "game/app/ControllersLocator.h"
#include "game/app/DataProvidersLocator.h"
#include "game/features/race/TreasureRaceDataProvider.h"
#include "game/meta/HeroStatsController.h"
#include "game/shared/Sounds.h"
#include "ui/deck/UIPortraitHat.h"
#include "ui/kit/TweenHelpers.h"

#include <algorithm>

namespace Tessaril::Modules::TreasureRace::UI {

using Engine::Sequence;
namespace Tweens = Engine::Tweens;

void TreasureRaceTrackView::Show(const PlayerData& racer, int targetScore, const Prize& prize) {
    const auto hero = ::Controllers::Get<Contexts::Kernel::Controllers::HeroStatsController>();
    const auto* avatar = ::DataProviders::Get<TreasureRaceDataProvider>()->Avatars().TryGet(racer.AvatarId);
    playerIcon->SetSprite(avatar ? *avatar : hero->GetLobbyAvatar());
    avatar ? ::UI::ShowHat(*playerIcon, {}, {}) : ::UI::ShowOwnHat(*playerIcon);
    playerName->SetText(racer.PlayerName.empty() ? hero->GetPlayerName() : racer.PlayerName);
    SetBot(!racer.PlayerName.empty());
    placeLabel->SetText("#" + std::to_string(racer.Place));
    scoreLabel->SetText(std::to_string(racer.LastShowedScore));
    player->SetAnchoredPosition(CalcPlayerAnchredPos(racer.LastShowedScore, targetScore));
    const bool hasFinished = racer.LastShowedScore >= targetScore;
    if (hasFinished) wispAnimator->SetTrigger("startWin");
    reward->GetGameObject().SetActive(prize && !hasFinished);
    // The form may have been closed before these were faded in.
    reward->GetComponent<Engine::CanvasGroup>()->SetAlpha(1);
    scoreTooltip->SetAlpha(1);
    if (prize) reward->Init(prize);
}

void TreasureRaceTrackView::SetBot(bool isBot) {
    wispAnimator = isBot ? botAnimator : playerAnimator;
    playerAnimator->GetGameObject().SetActive(!isBot);
    ownRiver->SetActive(!isBot);
    botAnimator->GetGameObject().SetActive(isBot);
}

glm::vec2 TreasureRaceTrackView::CalcPlayerAnchredPos(int score, int targetScore) const {
    const float amount = static_cast<float>(score) / static_cast<float>(std::max(1, targetScore));
    return {roadParent->Size().x * std::clamp(amount, 0.0f, 1.0f), 0};
}

Sequence TreasureRaceTrackView::AnimatePlayerAppear() {
    wispAnimator->SetTrigger("startHidden");
    scoreTooltip->SetAlpha(0);
    Sequence appear(this);
    appear.Append([this] { wispAnimator->SetTrigger("show"); });
    appear.AppendInterval(0.3f);
    appear.Append(Tweens::Alpha(scoreTooltip, 1, 0.5f));
    return appear;
}

Sequence TreasureRaceTrackView::AnimatePlayerProgress(int score, int targetScore) {
    Sequence progress(this);
    progress.Append([this] { wispAnimator->SetTrigger("move"); });
    progress.Join(Orvex::Visuals::TweenHelpers::DOIntText(scoreLabel, score, 1));
    progress.Insert(0.2f, Tweens::AnchoredPosition(player, CalcPlayerAnchredPos(score, targetScore), 1));
    progress.AppendInterval(0.2f);
    progress.Append([this] { wispAnimator->SetTrigger("stop"); });
    return progress;
}

Sequence TreasureRaceTrackView::AnimatePlayerFinish() {
    Sequence finish(this);
    const auto prize = reward->GetComponent<Engine::CanvasGroup>();
    finish.Append([this] {
        wispAnimator->SetTrigger("win");
        if (wispAnimator == playerAnimator) Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::LevelUp);
    });
    finish.Append(Tweens::Alpha(prize, 0, 0.25f));
    finish.Append([prize] {
        prize->GetGameObject().SetActive(false);
        prize->SetAlpha(1);
    });
    return finish;
}

}  // namespace Tessaril::Modules::TreasureRace::UI
