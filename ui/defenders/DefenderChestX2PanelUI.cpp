#include "ui/defenders/DefenderChestX2PanelUI.h"

#include "engine/scene/GameObject.h"
#include "game/app/ControllersLocator.h"
#include "game/features/defenders/DefenderChestController.h"
#include "services/ads/AdvertisementService.h"

namespace UI::DefenderChest {

using Contexts::Kernel::Controllers::DefenderChestController;
using Orvex::Advertisement::AdvertisementService;

void DefenderChestX2PanelUI::OnCreated() {
    hardPriceText->SetText(std::to_string(::Controllers::Get<DefenderChestController>()->HardPrice()));
    crossButton->Clicked().Subscribe(this, [this] { Hide(); });
    noButton->Clicked().Subscribe(this, [this] {
        Hide();
        ::Controllers::Get<DefenderChestController>()->GetCoins(false, false);
    });
    for (const auto& [type, button] : buttonsDict) {
        button->Clicked().Subscribe(this, [this, type] { Confirm(type); });
    }
}

void DefenderChestX2PanelUI::Show(X2Type x2Type) {
    for (const auto& [type, button] : buttonsDict) button->GetGameObject().SetActive(type == x2Type);
    GetGameObject().SetActive(true);
}

/// `DefenderChestController::Start` subscribes to the event that rewards a watched video.
void DefenderChestX2PanelUI::Confirm(X2Type x2Type) {
    if (x2Type == X2Type::ADS) {
        const auto videos = AdvertisementService::Singleton();
        if (videos->IsRewardedVideoAvailable()) Hide();
        return videos->ShowRewardedVideo(DefenderChestController::VideoPlacement);
    }
    Hide();
    ::Controllers::Get<DefenderChestController>()->GetCoins(true, true);
}

}  // namespace UI::DefenderChest
