#include "ui/defenders/DefenderChestProgressUI.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Copy.h"
#include "game/app/ControllersLocator.h"
#include "game/features/defenders/DefenderChestController.h"
#include "game/shared/Hierarchy.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace UI {

using Contexts::Kernel::Controllers::DefenderChestController;

namespace {

auto Chest() { return ::Controllers::Get<DefenderChestController>(); }

}  // namespace

void DefenderChestProgressUI::OnFormOpening() {
    disposables.Add(Chest()->ChangeCoinsCount.Subscribe(this, [this](int) { AnimateNewKeys(); }));
    targetKeys = static_cast<float>(Chest()->CurrentKeys());
    ShowKeys(targetKeys);
    ShowChests();
}

void DefenderChestProgressUI::OnFormClosing() {
    disposables.Dispose();
    Engine::Tween::Kill(this);
}

/// Waits until the new keys have flown here from the chest, then fills the bar.
void DefenderChestProgressUI::AnimateNewKeys() {
    constexpr float Flight = 1, Rise = 0.6f;
    const auto keys = static_cast<float>(Chest()->CurrentKeys());
    if (keys == std::exchange(targetKeys, keys)) return;
    Engine::Tween::Kill(this);
    Engine::Sequence filling(this);
    filling.AppendInterval(Flight);
    const auto show = [](DefenderChestProgressUI& bar, float count) { bar.ShowKeys(count); };
    filling.Append(Engine::Tweens::FromTo(this, shownKeys, keys, show, Rise).SetEase(Engine::Ease::InOutSine));
    filling.Append([this] { ShowChests(); });
}

void DefenderChestProgressUI::ShowKeys(float keys) {
    shownKeys = keys;
    const float progress = std::min(1.0f, keys / static_cast<float>(Chest()->GetTotalKeys()));
    fillImage->SetFillAmount(progress);
    topEnd->SetActive(progress >= 1);
    scrollRect->SetNormalizedPosition(1, progress);
    tooltipText->SetText(std::to_string(std::lround(keys)));
    curTooltip->SetAnchoredPosition({curTooltip->AnchoredPosition().x, progress * fillImage->GetRect().Size().y});
}

void DefenderChestProgressUI::ShowChests() {
    for (const auto& chest : std::exchange(spawnedChests, {})) GameUtils::SafeDestroyGo(chest);
    const auto& chests = Chest()->GetTotalSmallChests();
    const float keyHeight = fillImage->GetRect().Size().y / static_cast<float>(Chest()->GetTotalKeys());
    const int last = static_cast<int>(chests.size()) - 1;
    for (int i = 0; i <= last; ++i) {
        if (Chest()->SmallChestIsCollected(i)) continue;
        const int keys = chests[i].ReqKeys;
        const auto chest = Engine::Copy(templateChest, templateChest->GetGameObject().Parent());
        chest->Init(chests[i], keyHeight * static_cast<float>(keys), keys <= Chest()->CurrentKeys(), i, i == last);
        chest->GetGameObject().SetActive(true);
        spawnedChests.push_back(chest);
    }
}

}  // namespace UI
