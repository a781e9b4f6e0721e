#include "ui/rewards/SingleRewardForm.h"

#include "game/app/ControllersLocator.h"
#include "game/meta/rewards/RewardsController.h"

#include <utility>

namespace UI::Forms {

void SingleRewardForm::FormOpening() {
    ListeningForm::FormOpening();
    OnClick(closeButton, [this] {
        Engine::Task<> flight;  // coins fly to their counter
        ::Controllers::Get<Contexts::Kernel::Controllers::RewardsController>()->TryStartFlyIcon(
            {reward.Id, reward.Count}, &rewardInfo->GetGameObject(), flight);
        Close();
    });
    BindBackKey(closeButton);
    closeButton->SetInteractable(false);
}

void SingleRewardForm::FormClosing() {
    cts.Cancel();
    ListeningForm::FormClosing();
}

void SingleRewardForm::OpenWithArgs(const std::string& rewardId, int count) {
    reward = {rewardId, count};
    Open();
    cts.Cancel();
    cts = {};
    rewardInfo->ShowAsync(rewardId, count, closeButton, cts.Token()).Forget();
}

void MultipleRewardForm::FormOpening() {
    ListeningForm::FormOpening();
    OnClick(nextButton, [this] { DismissCurrentAsync(cts.Token()).Forget(); });
    BindBackKey(nextButton);
    nextButton->SetInteractable(false);
}

void MultipleRewardForm::FormClosing() {
    cts.Cancel();
    ListeningForm::FormClosing();
    Complete();
}

void MultipleRewardForm::OpenWithRewards(const std::vector<RewardInfo>& rewards, std::function<void()> onComplete) {
    Complete();  // calls back whoever opened the form before
    Open();
    cts.Cancel();
    cts = {};
    rewardsQueue = {};
    for (const auto& reward : rewards) rewardsQueue.push(reward);
    completeCallback = std::move(onComplete);
    ShowNextAsync(cts.Token()).Forget();
}

Engine::Task<> MultipleRewardForm::ShowNextAsync(Engine::CancellationToken token) {
    if (rewardsQueue.empty()) {
        Complete();
        Close();
        co_return;
    }
    const auto reward = std::move(rewardsQueue.front());
    rewardsQueue.pop();
    co_await rewardInfo->ShowAsync(reward.Id, reward.Count, nextButton, token);
}

Engine::Task<> MultipleRewardForm::DismissCurrentAsync(Engine::CancellationToken token) {
    nextButton->SetInteractable(false);
    co_await rewardInfo->AnimateDissapper().Ended(token);
    co_await ShowNextAsync(token);
}

void MultipleRewardForm::Complete() {
    if (const auto callback = std::exchange(completeCallback, {})) callback();
}

}  // namespace UI::Forms
