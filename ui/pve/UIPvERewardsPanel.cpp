#include "ui/pve/UIPvERewardsPanel.h"

#include "engine/frame/Log.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/values/Format.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/configs/CommonDataProvider.h"
#include "game/meta/CardConfigs.h"
#include "game/meta/CardsController.h"
#include "game/shared/EnumUtils.h"
#include "game/shared/Layouts.h"

namespace UI::Forms::PvE {

namespace Tweens = Engine::Tweens;
using Configs::Wallet::Currency;
using Engine::Ease;

void UIPvERewardView::Setup(const PvERewardData& reward, int phase) {
    ShowPicture(reward.Id);
    resourcePanel->SetCount(reward.Count);
    phaseImage->SetSprite(::DataProviders::Get<::DataProviders::CommonDataProvider>()->GetPortalsPhaseIcon(phase));
    SetRewardState(reward.State);
    GameUtils::ForceRebuildLayouts(GetGameObject());
}

void UIPvERewardView::ShowPicture(const std::string& id) const {
    for (const auto& [currency, picture] : currencies) picture->SetActive(false);
    for (const auto& icon : {spellIcon, equipIcon}) icon->GetGameObject().SetActive(false);

    Currency currency{};
    if (EnumUtils::TryParse(id, currency)) {
        if (const auto* picture = currencies.TryGet(currency)) return (*picture)->SetActive(true);
        return Engine::Log::Error(Engine::Format("Currency panel {0} not found", currency));
    }
    const auto cards = ::Controllers::Get<Contexts::Kernel::Controllers::CardsController>();
    const auto card = cards->TryGetCardConfig(id);
    if (!card) return Engine::Log::Error("Card with id `" + id + "` not found");
    const auto& icon = card.As<const Configs::Cards::DeckCardConfig>() ? spellIcon : equipIcon;
    icon->GetGameObject().SetActive(true);
    icon->Init(id, true, cards->GetGrade(id) + 1);
    icon->SetGradeLabelActive(false);
}

void UIPvERewardView::SetRewardState(PvERewardState state) const {
    receivedCheckmark->SetActive(state == PvERewardState::Received);
    rewardRootCanvasGroup->SetAlpha(state == PvERewardState::Received ? 0.5f : 1);
    backgroundImage->SetColor(state == PvERewardState::Completed ? completedBackColor : defaultBackColor);
}

Engine::Tween UIPvERewardView::AnimateAppear(float delay) {
    Engine::Tween::Complete(tweenTarget);
    canvasGroup->SetAlpha(0);
    GetTransform().SetLocalScale(0.85f);
    Engine::Sequence appearing(tweenTarget);
    appearing.Insert(delay, Tweens::Alpha(canvasGroup, 1, 0.15f).SetEase(Ease::Linear));
    appearing.Insert(delay, Tweens::Scale(this, 1.25f, 0.15f).SetEase(Ease::OutSine));
    appearing.Insert(delay + 0.15f, Tweens::Scale(this, 1, 0.15f).SetEase(Ease::InOutSine));
    return appearing;
}

void UIPvERewardsPanel::Setup(const std::vector<PvERewardData>& rewards, int extraSoftReward) const {
    for (std::size_t i = 0; i < rewardsViews.size(); ++i) {
        const auto& view = rewardsViews[i];
        view->GetGameObject().SetActive(i < rewards.size());
        if (i >= rewards.size()) continue;
        view->Setup(rewards[i], static_cast<int>(i));
        view->AnimateAppear(0.15f * static_cast<float>(i));
    }
    extraSoftRewardObject->SetActive(extraSoftReward > 0);
    extraSoftRewardLabel->SetText("x" + std::to_string(extraSoftReward));
}

}  // namespace UI::Forms::PvE
