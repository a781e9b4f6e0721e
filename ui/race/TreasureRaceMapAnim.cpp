#include "ui/race/TreasureRaceMapAnim.h"

#include "engine/motion/Tweens.h"
#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "game/app/ControllersLocator.h"
#include "game/features/race/TreasureRaceController.h"
#include "game/meta/rewards/ChestsController.h"
#include "game/shared/Lists.h"

#include <utility>

namespace Tessaril::Modules::TreasureRace::UI {

namespace Trace = Orvex::Core::Logging::Trace;

void TreasureRaceMapAnim::AnimateOpening(Engine::Sequence& opening) {
    rewardTooltip->InstantHide();
    rootGroup->SetAlpha(0);
    opening.Append(Engine::Tweens::Alpha(rootGroup, 1, 0.4f));
    const auto race = ::Controllers::Get<TreasureRaceController>();
    const auto map = race->TryGetCurMapConfig();
    if (!map) return Trace::Fatal("[TreasureRaceMapAnim] Current mapConfig not found!");
    const auto players = race->GetCurrentPlayers();
    if (tracks.size() < players.size()) {
        Trace::Fatal(Engine::Format(
            "[TreasureRaceMapAnim] Not enought tracks ({0}) for players ({1})", tracks.size(), players.size()));
    }

    const bool isFirst = std::exchange(isFirstTime, false);
    Engine::Sequence finishes;
    float at = 0.6f;
    for (std::size_t i = 0; i < tracks.size(); ++i) {
        const auto& track = tracks[i];
        track->GetGameObject().SetActive(i < players.size());
        if (i >= players.size()) continue;
        const auto& player = players[i];
        track->Show(
            player, map->TargetScore(), GameUtils::AtIndexOrDefault(map->RewardForPlace(), static_cast<int>(i)));
        disposables.Add(track->Reward()->Clicked().Subscribe(this, [this](const auto& view) { ShowPrize(view); }));
        if (isFirst) {
            opening.Insert(at, track->AnimatePlayerAppear());
            at += 0.15f;
        } else if (player.Score != player.LastShowedScore) {
            opening.Insert(at, track->AnimatePlayerProgress(player.Score, map->TargetScore()));
            at += 0.25f;
            if (player.Score >= map->TargetScore()) finishes.Append(track->AnimatePlayerFinish());
        }
    }
    opening.Append(finishes);
    race->MarkAllScoresShown();
}

void TreasureRaceMapAnim::ShowPrize(const TreasureRaceRewardView& reward) {
    rewardTooltip->InstantHide();
    const auto chest = reward.RewardConfig()->Chest();
    const auto chests = ::Controllers::Get<Contexts::Kernel::Controllers::ChestsController>();
    Engine::Ref<const ::Configs::Chests::ChestSkinConfig> skin;
    if (!chest || !chests->TryGetChestSkinConfig(chest->SkinId(), skin)) return;
    chestContent->SetCount(chests->GenerateRewards(*chest));
    rewardTooltip->GetTransform().SetPosition(reward.GetTransform().Position());
    rewardTooltip->SetText(skin->Name());
    rewardTooltip->Animate(2);
}

}  // namespace Tessaril::Modules::TreasureRace::UI
