#pragma once

#include "engine/canvas/GridLayout.h"
#include "engine/values/OrderedMap.h"
#include "game/features/bank/BankGroup.h"
#include "ui/bank/BankForm.h"
#include "ui/kit/UIAutoScroller.h"

namespace UI::Forms {

/// The lobby's shop, with a shelf for each group of offers.
class LobbyBankForm final : public BankForm {
protected:
    void FormOpening() override;
    void BeforeCreateOfferItems(const Offers& offers) override;
    void AfterCreateOfferItems(const Offers& offers) override;
    void PostProcessPayouts(const BaseOfferItem& item, Payouts& payouts) override;
    Engine::Ref<BaseOfferItem> CreateOfferItem(BaseOfferConfig& offer) override;

private:
    using Shelf = Engine::Ref<Engine::GameObject>;
    using BankGroup = Configs::Bank::BankGroup;

    Shelf FindShelf(BankGroup group) const;
    void RebuildDailyOffers();
    void RefreshVideos();
    void ShowBag();
    void ScrollTo(BankGroup group);

    Engine::Ref<UIAutoScroller> scroller;
    Engine::Ref<Engine::GridLayout> dailyOffersContainer;
    Shelf daylyRefreshContainer;
    Shelf advertisementPackContainer;
    Shelf chestsOffersContainer;
    Shelf coinsOffersContainer;
    Shelf emeraldsOffersContainer;
    Engine::OrderedMap<BankGroup, Engine::Ref<Engine::RectTransform>> pivots;

    BOOST_DESCRIBE_CLASS(
        LobbyBankForm, (BankForm), (), (),
        (scroller, dailyOffersContainer, daylyRefreshContainer, advertisementPackContainer, chestsOffersContainer,
         coinsOffersContainer, emeraldsOffersContainer, pivots))
};

}  // namespace UI::Forms
