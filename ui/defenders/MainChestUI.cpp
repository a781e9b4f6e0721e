/*
 * Keeps the main chest in step with the controller's coins. On opening it restores the progress
 * that was last shown and then refreshes, so coins earned in the meantime are animated as a gain.
 * Each later change of the coins takes the same path through RefreshCoins, which updates the bar,
 * the text, the button, the keys and the chest's picture. A click on the button collects at once
 * or asks through the x2 panel first, and the keys fly off when the controller reports that the
 * collection begins.
 */
#include "ui/defenders/MainChestUI.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Copy.h"
#include "framework/audio/Melodane.h"
#include "framework/events/EventRouter.h"
#include "framework/forms/FormManager.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/events/MetaEvents.h"
#include "game/features/defenders/DefenderChestController.h"
#include "game/shared/Hierarchy.h"
#include "game/shared/Sounds.h"
#include "ui/kit/TweenHelpers.h"
#include "ui/rewards/FlyingIconsForm.h"

#include <algorithm>
#include <utility>

namespace UI::DefenderChest {

namespace Tweens = Engine::Tweens;
using namespace Contexts::Game::GameEvents;
using Contexts::Kernel::Controllers::DefenderChestController;
using Orvex::EventRouting::EventRouter;
using Orvex::FormManagement::FormManager;

namespace {

auto Chest() { return ::Controllers::Get<DefenderChestController>(); }

}  // namespace

void MainChestUI::OnFormOpening() {
    defenderChestX2PanelUI->Hide();
    // Starts from the progress shown last time, not the current one, so that RefreshCoins below
    // finds the difference and animates it.
    fillImage->SetFillAmount(Chest()->LastChestProgress());
    shownChest = ChestSpriteFor(Chest()->LastChestProgress());
    chestImage->SetSprite(shownChest);
    // The keys must exist before RefreshCoins, which lights them.
    AddKeys();
    RefreshCoins(Chest()->GetTotalCoin());
    disposables.Add(Chest()->ChangeCoinsCount.Subscribe(this, [this](int coins) { RefreshCoins(coins); }));
    disposables.Add(Chest()->CollectionBegins.Subscribe(this, [this] {
        EventRouter::Singleton()->PublishNoThrow(OnDefenderChestHideDoublePanel{});
        StartFlyKeys();
    }));
    disposables.Add(getButton->Clicked().Subscribe(this, [this] { OnGetClick(); }));
}

void MainChestUI::OnFormClosing() {
    disposables.Dispose();
    // Jumps both animations to their end, so none of them runs on after the form has closed.
    Engine::Tween::Complete(fillTarget);
    Engine::Tween::Complete(changeTarget);
    // Empties the list as well as destroying the keys, because the next opening adds a new set.
    for (const auto& key : std::exchange(smallKeys, {})) GameUtils::SafeDestroyGo(key);
}

void MainChestUI::AddKeys() {
    const int count = Chest()->GetMainChestInfo().BaseKeysCount;
    const float width = fillImage->GetRect().Size().x;
    for (int i = 1; i <= count; ++i) {
        const auto key = Engine::Copy(smallKeyTemplate, smallKeyTemplate->GetGameObject().Parent());
        auto& rect = key->GetRect();
        // Counting from 1 puts the last key at the bar's full width: with a width of 300 and 3
        // keys they stand at 100, 200 and 300.
        rect.SetAnchoredPosition(
            {width * static_cast<float>(i) / static_cast<float>(count), rect.AnchoredPosition().y});
        key->GetGameObject().SetActive(true);
        smallKeys.push_back(key);
    }
}

void MainChestUI::RefreshCoins(int coins) {
    const float progress = static_cast<float>(coins) / static_cast<float>(Chest()->ChestCoinsMaxValue());
    const float oldProgress = Chest()->LastChestProgress();
    if (progress > oldProgress) {
        incomeFx->Play();
        Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::WalletTake);
    }
    // Equal progress leaves the bar alone. A drop, as when coins are taken out, moves the bar but
    // skips the income effect and sound above.
    if (progress != oldProgress) {
        Chest()->SetLastChestProgress(progress);
        const float width = fillOverlayImage->GetRect().Size().x;
        Orvex::Visuals::TweenHelpers::FillGlowing(
            {fillImage, fillOverlayImage, fillFx, {width, 0}}, progress, fillTarget);
    }
    chestIsFullObj->SetActive(progress >= 1);
    collectedCoinsText->SetText(std::to_string(coins));
    getButton->SetInteractable(coins > 0);
    int litKeys = Chest()->ActiveKeys();
    float delay = 0;  // keys light up one after the other, as the bar fills
    for (const auto& key : smallKeys) {
        // Only keys that are about to light up add to the delay. With 3 keys, 2 to be lit and the
        // first already on, the first stays as it is, the second lights after 0.15 s and the third
        // stays out.
        if (litKeys > 0 && !key->IsActive()) delay += 0.15f;
        key->SetIsActive(litKeys-- > 0, delay);
    }
    if (const auto sprite = ChestSpriteFor(progress); sprite != shownChest) ChangeChest(sprite);
}

Engine::Ref<Engine::Sprite> MainChestUI::ChestSpriteFor(float progress) const {
    constexpr float Steps[] = {0, 0.15f, 0.3f, 0.6f};
    if (progress <= 0) return chestSprites.front();
    // Counts the steps reached: 0.2 passes 0 and 0.15 and gives sprite 2, while 0.6 or more gives
    // sprite 4. The list therefore needs at least five sprites, as at() throws beyond its end.
    const auto spriteIndex = std::ranges::count_if(Steps, [=](float step) { return progress >= step; });
    return chestSprites.at(static_cast<std::size_t>(spriteIndex));
}

void MainChestUI::ChangeChest(Engine::Ref<Engine::Sprite> sprite) {
    Engine::Tween::Complete(changeTarget);
    shownChest = sprite;
    chestImageOverlay->SetSprite(sprite);
    Engine::Sequence change(changeTarget);
    change.Append([this] { changeChestFx->Play(); });
    change.AppendInterval(0.25f);
    change.Append(Tweens::Alpha(chestImageOverlay, 1, 0.35f));
    change.Append(Tweens::Alpha(chestImage, 0, 0.35f));
    // The overlay now shows the new chest alone, so the base image can take over the sprite at
    // full opacity and the overlay turns transparent again, ready for the next change.
    change.Append([this, sprite] {
        chestImage->SetSprite(sprite);
        chestImage->SetColor(glm::vec4(1));
        chestImageOverlay->SetColor({1, 1, 1, 0});
    });
}

void MainChestUI::OnGetClick() {
    EventRouter::Singleton()->PublishNoThrow(DefenderChestCollectCoinsEvent{});
    const auto type = Chest()->GetMainChestInfo().x2Type;
    if (type == DefenderChestX2PanelUI::X2Type::DISABLED) {
        Chest()->GetCoins(false, false);
    } else {
        // Nothing is collected here yet; the panel takes over from this point.
        defenderChestX2PanelUI->Show(type);
    }
}

void MainChestUI::StartFlyKeys() {
    OpenForm<Forms::FlyingIconsForm>(*FormManager::Singleton());
    const auto flyingIcons = FormManager::Singleton()->GetForm<Forms::FlyingIconsForm>();
    for (const auto& key : smallKeys) {
        if (!key->IsActive()) continue;
        flyingIcons->AnimateAnyIcon(&key->GetGameObject(), sliderFlyingTarget, 0, key->MainSprite()).Forget();
    }
}

}  // namespace UI::DefenderChest
