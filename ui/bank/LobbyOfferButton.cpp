#include "ui/bank/LobbyOfferButton.h"

#include "framework/events/EventRouter.h"
#include "framework/forms/FormManager.h"
#include "game/app/TimeController.h"
#include "game/features/offers/LobbyOffersController.h"
#include "game/shared/CommonEvents.h"
#include "game/shared/Consts.h"
#include "services/purchasing/PurchasingService.h"
#include "ui/bank/BankNotices.h"
#include "ui/bank/LobbyOfferForm.h"

namespace UI {

using Contexts::Kernel::Controllers::LobbyOffersController;
using Contexts::Kernel::Controllers::TimeController;

void LobbyOfferButton::Setup(const Offer& newOffer) {
    offer = &newOffer;
    image->SetSprite(offer->Button());
    ShowTimeLeft();
}

void LobbyOfferButton::OnEnabled() {
    disposables.Add(button->Clicked().Subscribe(this, [this] { OpenOffer(); }));
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<CommonEvents::RealtimeSecTick>(
        this, &LobbyOfferButton::ShowTimeLeft, disposables);
    if (offer) ShowTimeLeft();
}

void LobbyOfferButton::ShowTimeLeft() {
    timerLabel->SetText(TimeController::ToShortFormattedTime(LobbyOffersController::GetOfferElapsedTime(*offer)));
}

void LobbyOfferButton::OpenOffer() const {
    if (Orvex::Purchasing::PurchasingService::Singleton()->IsInitialized()) {
        Forms::LobbyOfferForm::Show(*offer, Consts::LobbyOfferOpenSource::OfferButton);
    } else {
        OpenForm<Forms::BankNotAvailableTopmostForm>(*Orvex::FormManagement::FormManager::Singleton());
    }
}

}  // namespace UI
