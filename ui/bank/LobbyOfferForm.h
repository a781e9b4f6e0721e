#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "game/combat/configs/EquipSlotType.h"
#include "game/features/offers/LobbyOffersController.h"
#include "ui/bank/UILobbyOfferContentSlot.h"
#include "ui/kit/forms/WindowForm.h"

#include <string_view>

namespace UI::Forms {

/// The window that sells one of the lobby's limited-time offers. It closes when the offer ends.
class LobbyOfferForm : public WindowForm {
public:
    using Offer = Contexts::Kernel::Controllers::LobbyOffersController::Offer;

    /// Opens the window for a running offer. `openSource` is reported to analytics.
    static Engine::Ref<LobbyOfferForm> Show(const Offer& offer, std::string_view openSource);

protected:
    void FormOpening() override;

private:
    using Group = Contexts::Kernel::Controllers::LobbyOffersController::Group;

    void OpenWithArg(const Offer& offer, std::string_view openSource);
    void ShowHero(Configs::CharacterVariant hero);
    void ShowContents();
    void ShowTimeLeft();
    void Buy() const;

    Engine::Ref<Engine::Text> title;
    Engine::Ref<Engine::Image> background;
    Engine::OptionalRef<Engine::Image> characterView;
    Engine::Ref<Engine::Text> timerLabel;
    Engine::Ref<Engine::Text> discountLabel;
    Engine::Ref<Engine::Text> priceLabel;
    Engine::Ref<Engine::Button> buyButton;
    Engine::Ref<Engine::GameObject> payoutContainer;
    Engine::Ref<UILobbyOfferContentSlot> contentSlot;
    Engine::OrderedMap<Configs::Equipment::EquipSlotType, Engine::Ref<UILobbyOfferContentSlot>> cardSlots;

    Engine::Ref<const Offer> offer;
    Engine::Ref<const Group> group;
    std::vector<Orvex::Wallet::Payout> payouts;  // both shown and sold

    BOOST_DESCRIBE_CLASS(
        LobbyOfferForm, (WindowForm), (), (),
        (title, background, characterView, timerLabel, discountLabel, priceLabel, buyButton, payoutContainer,
         contentSlot, cardSlots))
};

/// The same window with a picture of the hero wearing the offered equipment.
class LobbyOfferEquipmentForm final : public LobbyOfferForm {
    BOOST_DESCRIBE_CLASS(LobbyOfferEquipmentForm, (LobbyOfferForm), (), (), ())
};

}  // namespace UI::Forms
