#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "game/combat/configs/EquipSlotType.h"
#include "game/features/offers/LobbyOffersController.h"
#include "ui/bank/UILobbyOfferContentSlot.h"
#include "ui/kit/forms/WindowForm.h"

#include <string_view>

namespace UI::Forms {

/// Presents an offer that the lobby has for a while, and sells it. It closes when the offer ends.
class LobbyOfferForm : public WindowForm {
public:
    using Offer = Contexts::Kernel::Controllers::LobbyOffersController::Offer;

    /// Opens the offer's own window. `openSource` is what reports say of that.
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
    std::vector<Orvex::Wallet::Payout> payouts;  // what is shown is what is sold

    BOOST_DESCRIBE_CLASS(
        LobbyOfferForm, (WindowForm), (), (),
        (title, background, characterView, timerLabel, discountLabel, priceLabel, buyButton, payoutContainer,
         contentSlot, cardSlots))
};

/// The same with the hero, who wears what is in it.
class LobbyOfferEquipmentForm final : public LobbyOfferForm {
    BOOST_DESCRIBE_CLASS(LobbyOfferEquipmentForm, (LobbyOfferForm), (), (), ())
};

}  // namespace UI::Forms
