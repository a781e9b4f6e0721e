#include "ui/bank/BankClasses.h"

#include "engine/fields/ClassInfo.h"
#include "game/features/bank/BankOfferConfigs.h"
#include "game/features/offers/LobbyOffersTriggers.h"
#include "services/bank/AverageBillFilterConfig.h"
#include "ui/bank/BankNotices.h"
#include "ui/bank/LobbyBankForm.h"
#include "ui/bank/LobbyOfferButton.h"
#include "ui/bank/LobbyOfferForm.h"
#include "ui/bank/OfferItem.h"
#include "ui/bank/PayoutItem.h"
#include "ui/bank/UIHasBankAdsBadge.h"

void RegisterBankClasses() {
    using Engine::Classes::Add;
    using namespace Configs::Bank;
    using namespace Orvex::Bank;
    using namespace UI;
    Add<BankTemplateCatalogConfig, BankTemplateConfig, FilterCatalogConfig, Filters::AverageBillFilterConfig>();
    Add<AdsOfferConfig, AdsPackOfferConfig, DailyAdsOfferConfig, DailyValuableOfferConfig, PurchasingOfferConfig,
        ValuableOfferConfig>();
    Add<StandardOfferItem, PayoutItem, SpecialOfferItem, OfferItem, AdvertisementPack, DailyRefresh, UIOfferChestIcon,
        UIHasBankAdsBadge>();
    Add<Configs::Offers::LobbyOffersConfig, Configs::Offers::LobbyOfferConfig, Configs::Offers::LobbyOfferGroupConfig,
        Configs::Offers::LobbyOfferFilterConfig>();
    Add<Configs::Offers::LiveOpsRatingOfferTrigger, Configs::Offers::LiveOpsCycleOfferTrigger,
        Configs::Offers::LiveOpsEntryCycleOfferTrigger>();
    Add<LobbyOfferButton, UILobbyOfferContentSlot, Forms::LobbyOfferForm, Forms::LobbyOfferEquipmentForm>();
    Add<Forms::LobbyBankForm, Forms::BankNotAvailableForm, Forms::BankNotAvailableTopmostForm>();
}
