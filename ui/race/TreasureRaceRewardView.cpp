#include "ui/race/TreasureRaceRewardView.h"

#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "framework/wallet/WalletManager.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/rewards/ChestsController.h"

namespace Tessaril::Modules::TreasureRace::UI {

namespace Trace = Orvex::Core::Logging::Trace;

void TreasureRaceRewardView::Init(const Config& reward) {
    rewardConfig = reward;
    if (const auto icon = FindIcon()) image->SetSprite(icon);
}

Engine::Ref<Engine::Sprite> TreasureRaceRewardView::FindIcon() const {
    if (const auto predefined = rewardConfig->PredefinedReward()) {
        const auto& id = predefined->Variant.Id();
        if (const auto* icon = customIcons.TryGet(id)) return *icon;
        const auto valuable = Orvex::Wallet::WalletManager::Singleton()->GetConfig(id);
        return valuable ? valuable->Icon() : nullptr;
    }
    if (const auto chest = rewardConfig->Chest()) {
        Engine::Ref<const ::Configs::Chests::ChestSkinConfig> skin;
        const auto chests = ::Controllers::Get<Contexts::Kernel::Controllers::ChestsController>();
        if (chests->TryGetChestSkinConfig(chest->SkinId(), skin)) return skin->Icon();
        Trace::Fatal(Engine::Format("ChestSkinConfig `{0}` not found", chest->SkinId()));
        return {};
    }
    Trace::Fatal("Non suppurted reward " + rewardConfig->Name());
    return {};
}

}  // namespace Tessaril::Modules::TreasureRace::UI
