#pragma once

#include "services/bank/OfferConfigs.h"
#include "ui/kit/forms/ListeningForm.h"

#include <functional>
#include <string>
#include <vector>

namespace UI::Forms {

/// Base class of a shop. Lists the offers; a click starts a purchase or a video, or asks for an in-game payment.
///
/// The form doesn't pay out: that is up to subscribers to the store, the videos and the events of `services/bank`.
class BankForm : public ListeningForm {
public:
    using BaseOfferConfig = Orvex::Bank::BaseOfferConfig;
    using BaseOfferItem = Orvex::Bank::BaseOfferItem;
    using Offers = std::vector<Engine::Ref<BaseOfferConfig>>;
    using Payouts = std::vector<Orvex::Wallet::Payout>;

    /// `source` is reported to analytics with each purchase made here.
    void OpenWithArgs(std::string_view source);

    /// The listed offers, in the order in which they are shown.
    const std::vector<Engine::Ref<BaseOfferItem>>& Items() const { return items; }

protected:
    void FormOpening() override;
    void FormClosed() override {
        RemoveOfferItems([](const auto&) { return true; });
    }

    /// Adds the wanted offers to the list. An offer that can't be sold is logged and left out.
    void CreateOfferItems(const std::function<bool(BaseOfferConfig&)>& isWanted);
    void RemoveOfferItems(const std::function<bool(BaseOfferItem&)>& isUnwanted);

    virtual void BeforeCreateOfferItems(const Offers&) {}
    virtual void AfterCreateOfferItems(const Offers&) {}
    /// May change what the clicked offer pays out.
    virtual void PostProcessPayouts(const BaseOfferItem&, Payouts&) {}
    /// Returns null if the offer isn't to be listed.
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
