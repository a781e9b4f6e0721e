#pragma once

#include "services/bank/OfferConfigs.h"
#include "ui/kit/forms/ListeningForm.h"

#include <functional>
#include <string>
#include <vector>

namespace UI::Forms {

/// Base of a shop: lists what it offers, and turns a click into the way in which that offer is paid for.
///
/// It waits for nothing: whoever pays out listens to the store, the videos and the events of `services/bank`.
class BankForm : public ListeningForm {
public:
    using BaseOfferConfig = Orvex::Bank::BaseOfferConfig;
    using BaseOfferItem = Orvex::Bank::BaseOfferItem;
    using Offers = std::vector<Engine::Ref<BaseOfferConfig>>;
    using Payouts = std::vector<Orvex::Wallet::Payout>;

    /// `source` is what reports say of purchases made here.
    void OpenWithArgs(std::string_view source);

    /// What is listed, in that order.
    const std::vector<Engine::Ref<BaseOfferItem>>& Items() const { return items; }

protected:
    void FormOpening() override;
    void FormClosed() override {
        RemoveOfferItems([](const auto&) { return true; });
    }

    /// An offer that can't be sold is logged and left out.
    void CreateOfferItems(const std::function<bool(BaseOfferConfig&)>& isWanted);
    void RemoveOfferItems(const std::function<bool(BaseOfferItem&)>& isUnwanted);

    virtual void BeforeCreateOfferItems(const Offers&) {}
    virtual void AfterCreateOfferItems(const Offers&) {}
    /// May change what a click will bring.
    virtual void PostProcessPayouts(const BaseOfferItem&, Payouts&) {}
    /// Empty: the offer isn't listed.
    virtual Engine::Ref<BaseOfferItem> CreateOfferItem(BaseOfferConfig& offer);

private:
    static bool CanBeSold(const BaseOfferConfig& offer);
    void OnItemClicked(const BaseOfferItem& item);

    Engine::OptionalRef<Engine::Button> closeButton;
    Engine::Ref<Engine::GameObject> container;

    std::vector<Engine::Ref<BaseOfferItem>> items;
    std::string source;

    BOOST_DESCRIBE_CLASS(BankForm, (ListeningForm), (), (), (closeButton, container))
};

}  // namespace UI::Forms
