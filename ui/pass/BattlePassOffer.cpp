#include "ui/pass/BattlePassOffer.h"

#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "game/app/ControllersLocator.h"
#include "game/features/pass/BattlePassController.h"
#include "game/shared/Hierarchy.h"
#include "services/purchasing/PurchasingService.h"

#include <utility>

namespace UI::BattlePass {
namespace {

namespace Trace = Orvex::Core::Logging::Trace;

void Clear(std::vector<Engine::Ref<BattlePassReward>>& icons) {
    for (const auto& icon : std::exchange(icons, {})) GameUtils::SafeDestroyGo(icon);
}

}  // namespace

void BattlePassExtraRewards::Init(const Configs::BattlePassConfig::Rewards& rewards) {
    Clear(spawnedRewards);
    for (const auto& reward : rewards) {
        if (const auto icon = icons->Add(*reward, rewardIconParent)) spawnedRewards.push_back(icon);
    }
}

void BattlePassExtraRewardsPack::Init(const Configs::BattlePassConfig::Rewards& rewards) {
    Engine::OrderedMap<Configs::Chests::ChestItemVariant, int> unknownCardSums;
    Engine::OrderedMap<std::string, int> currencySums;
    for (const auto& reward : rewards) {
        if (const auto predefined = reward->PredefinedReward()) {
            const auto& id = predefined->Variant.Id();
            if (icons->HasCurrency(id)) currencySums[id] += predefined->Count;
        } else if (const auto random = reward->RandomReward()) {
            unknownCardSums[random->Variant] += random->Count;
        }
    }
    Clear(spawnedObjects);
    for (const auto& [variant, count] : unknownCardSums) {
        if (const auto icon = icons->AddRandom(variant, count, rewardIconParent)) spawnedObjects.push_back(icon);
    }
    for (const auto& [id, count] : currencySums) {
        spawnedObjects.push_back(icons->AddCurrency(id, count, rewardIconParent));
    }
}

void BattlePassOfferButton::Setup() {
    const auto controller = ::Controllers::Get<Contexts::Kernel::Controllers::BattlePassController>();
    const auto* product = controller->ProductConfig();
    if (!product) return Trace::Fatal("Product is not exists.");
    const auto storeProduct =
        Orvex::Purchasing::PurchasingService::Singleton()->FindStoreProduct(product->StoreIapId());
    if (!storeProduct) {
        return Trace::Fatal(
            "OfferItem", Engine::Format("StoreProduct with id '{0} is not exists.", product->InAppId()));
    }
    SetPrice(storeProduct->LocalizedPriceString, {});
    subscription.Dispose();
    subscription = button->Clicked().Subscribe(this, [controller] { controller->BuyBattlePass(); });
}

void BattlePassOfferButton::SetPrice(const std::string& label, Engine::Ref<Engine::Sprite>) {
    simplePriceLabel->SetText(label);
}

void BattlePassSpecialRewardsPanel::OnCreated() {
    for (const auto& button : {closeButton, blackoutButton}) {
        button->Clicked().Subscribe(this, [this] { Hide(); });
    }
}

void BattlePassSpecialRewardsPanel::Show(const Rewards& primaryRewards, const Rewards& totalProgressRewards) {
    GetGameObject().SetActive(true);
    battlePassExtraRewards->Init(primaryRewards);
    battlePassProgressRewards->Init(totalProgressRewards);
    buyButton->Setup();
}

}  // namespace UI::BattlePass
