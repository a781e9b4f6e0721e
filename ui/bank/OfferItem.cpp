#include "ui/bank/OfferItem.h"

#include "engine/scene/GameObject.h"
#include "engine/values/Format.h"
#include "framework/wallet/WalletManager.h"
#include "game/app/ControllersLocator.h"
#include "game/app/TimeController.h"
#include "game/features/bank/BankController.h"
#include "game/meta/CardConfigs.h"
#include "game/meta/rewards/BankChestConfig.h"
#include "game/meta/rewards/ChestsController.h"
#include "game/shared/Localization.h"

namespace UI {

using Configs::Bank::IGeneratedDailyOffer;
using Configs::Bank::IOfferConfig;
using Contexts::Kernel::Controllers::BankController;
using Contexts::Kernel::Controllers::ChestsController;
using Contexts::Kernel::Controllers::TimeController;

namespace {

auto Bank() { return ::Controllers::Get<BankController>(); }

}  // namespace

void OfferItem::Setup() {
    if (titleLabel) titleLabel->SetText(Config().As<IOfferConfig>()->Title());
    if (badge) badge->Hide(true);
    StandardOfferItem::Setup();
}

void OfferItem::ShowPayout(const PayoutData& payout) {
    StandardOfferItem::ShowPayout(payout);
    if (icon && !Config()->Icon()) ShowPicture(payout.ValuableId());
}

void OfferItem::ShowPicture(const Orvex::Wallet::ValuableId& id) {
    const auto valuable = Orvex::Wallet::WalletManager::Singleton()->GetConfig(id);
    if (!valuable) return;
    const auto show = [this](Engine::Component& picture) {
        icon->SetEnabled(false);
        picture.GetGameObject().SetActive(true);
    };
    const auto chest = valuable.As<Configs::Wallet::BankChestConfig>();
    const auto card = valuable.As<Configs::Cards::ACardConfig>();
    Engine::Ref<const ChestsController::ChestSkinConfig> skin;
    if (chest && chestIcon &&
        ::Controllers::Get<ChestsController>()->TryGetChestSkinConfig(chest->Content()->SkinId(), skin)) {
        show(*chestIcon);
        chestIcon->Setup(*skin);
    } else if (const auto& view = valuable.As<Configs::Cards::DeckCardConfig>() ? spellIcon : equipIcon; card && view) {
        show(*view);
        view->Init(id.Id(), false, true);
    } else {
        icon->SetSprite(valuable->Icon());
    }
}

void OfferItem::SetupAdsOffer() {
    const auto offer = Config().As<BaseAdsOfferConfig>();
    if (!offer) return;
    offer->SetIsFree(Bank()->IsAdsFree(offer->Name()));
    const bool isAvailable = IsAvailable(*offer);
    if (badge && isAvailable) badge->Show();
    if (badge && !isAvailable) badge->Hide(false);
    if (videoIcon) videoIcon->SetActive(isAvailable && !offer->IsFree());
    SetPrice(GetAdsOfferLabel(*offer));
}

bool OfferItem::IsAvailable(const BaseAdsOfferConfig& offer) {
    return Bank()->IsAdsAvailable(offer.Name(), offer.RestartTimeMinutes());
}

std::string OfferItem::GetAdsOfferLabel(const BaseAdsOfferConfig& offer) const {
    if (offer.IsFree()) return GameUtils::SafeGetLocalizedString(adsFreeText);
    if (IsAvailable(offer)) return GameUtils::SafeGetLocalizedString(adsWatchText);
    return TimeController::ToTimeFromSecToHours(Bank()->GetAdsWaitingTime(offer.Name(), offer.RestartTimeMinutes()));
}

void OfferItem::SetPrice(std::string label, Picture currency) {
    StandardOfferItem::SetPrice(std::move(label), currency);
    const auto video = Config().As<BaseAdsOfferConfig>();
    const auto daily = Config().As<IGeneratedDailyOffer>();
    const bool isSoldOut = (video && !IsAvailable(*video)) || (daily && daily->IsBought());
    if (soldOutIcon) soldOutIcon->SetActive(isSoldOut);
    ConfirmButton()->SetInteractable(!isSoldOut);
}

void AdvertisementPack::UpdateProgress(int current, int max) {
    progress->SetFillAmount(static_cast<float>(current) / static_cast<float>(max));
    progressLabel->SetText(Engine::Format("{0}/{1}", current, max));
}

std::string DailyRefresh::GetAdsOfferLabel(const BaseAdsOfferConfig& offer) const {
    if (offer.IsFree() || !IsAvailable(offer)) return OfferItem::GetAdsOfferLabel(offer);
    return GameUtils::SafeGetLocalizedString(buttonText);
}

}  // namespace UI
