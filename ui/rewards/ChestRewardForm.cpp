#include "ui/rewards/ChestRewardForm.h"

#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "framework/audio/Melodane.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/rewards/ChestsController.h"
#include "game/shared/Sounds.h"

#include <stdexcept>

namespace UI::Forms {
namespace {

using Contexts::Kernel::Controllers::ChestsController;

auto Chests() { return ::Controllers::Get<ChestsController>(); }

void PlayOpeningSound() { Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::ChestOpen); }

/// Raises the pitch with each reward.
void PlayItemSound(int number) {
    const auto sound = Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::WalletTake);
    if (const auto source = sound.Source()) source->SetPitch(1 + 0.08f * static_cast<float>(number));
}

}  // namespace

void ChestRewardForm::OpenWithArg(int chestIndex) {
    ChestsController::ChestData chest;
    if (!Chests()->TryGetChestData(chestIndex, chest)) {
        throw std::runtime_error(Engine::Format("Chest not found index {0} ", chestIndex));
    }
    OpenWithArg(chest.SkinId, chest.Rewards);
}

void ChestRewardForm::OpenWithArg(const std::string& skinId, const ChestRewards& rewards) {
    Engine::Ref<const ChestsController::ChestSkinConfig> skin;
    if (!Chests()->TryGetChestSkinConfig(skinId, skin)) {
        throw std::runtime_error("ChestSkinConfig `" + skinId + "` not found");
    }
    const bool wasOpen = IsOpen();
    Open();
    if (wasOpen) Restart();
    chestBottom->SetSprite(skin->SkinBottom());
    chestCapShade->SetSprite(skin->SkinClosedCapShade());
    chestCapClosed->SetSprite(skin->SkinClosedCap());
    chestCapOpen->SetSprite(skin->SkinOpenedCap());
    rewardPanel->Setup(rewards);
    cts.Cancel();
    cts = {};
    RevealAsync(rewards, cts.Token()).Forget();
}

void ChestRewardForm::FormOpening() {
    ListeningForm::FormOpening();
    BindBackKey(closeButton);
    OnClick(closeButton, [this] {
        rewardPanel->FlyCurrencies();
        Close();
    });
    OnClick(openNowButton, [this] {
        if (preOpenGroup->IsActive()) PlayOpeningSound();
        ShowResult();
    });
    Restart();
}

void ChestRewardForm::FormClosing() {
    cts.Cancel();
    ListeningForm::FormClosing();
}

void ChestRewardForm::Restart() {
    ShowStage(Stage::Closed);
    chestAnimator->SetTrigger("Show");
}

void ChestRewardForm::ShowStage(Stage stage) {
    preOpenGroup->SetActive(stage == Stage::Closed);
    rewardingGroup->SetActive(stage == Stage::Rewarding);
    resultRewardGroup->SetActive(stage == Stage::Result);
    openNowButton->GetGameObject().SetActive(stage != Stage::Result);
}

Engine::Task<> ChestRewardForm::RevealAsync(ChestRewards rewards, Engine::CancellationToken token) {
    co_await Engine::WhenAny(Engine::Delay(4000, token), Engine::Next(tapToContinue->Clicked(), token));
    token.ThrowIfCancelled();
    ShowStage(Stage::Rewarding);
    PlayOpeningSound();
    int shown = 0;
    nextReward->SetInteractable(false);  // no click sound for taps that do nothing
    for (const auto& [id, count] : rewards) {
        const bool isLast = ++shown == static_cast<int>(rewards.size());
        rewardInfo->Clear();
        chestAnimator->SetTrigger(isLast ? "LastItem" : "NextItem");
        co_await Engine::Delay(90, token);
        rewardInfo->Setup(id, count);
        PlayItemSound(shown);
        co_await rewardInfo->AnimateApper().Ended(token);
        nextReward->SetInteractable(true);
        co_await Engine::Next(nextReward->Clicked(), token);
        nextReward->SetInteractable(false);
        co_await rewardInfo->AnimateDissapper().Ended(token);
        if (!isLast) chestAnimator->SetTrigger("Hide");
    }
    ShowResult();
}

void ChestRewardForm::ShowResult() {
    cts.Cancel();
    chestAnimator->SetTrigger("Clear");
    ShowStage(Stage::Result);
    rewardPanel->AnimateApper();
}

}  // namespace UI::Forms
