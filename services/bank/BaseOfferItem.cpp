/*
 * Ties an offer's view to its data and passes on presses of its confirm button.
 */
#include "services/bank/BaseOfferItem.h"

#include "services/bank/OfferConfigs.h"

namespace Orvex::Bank {

void BaseOfferItem::Setup(Engine::Ref<BaseOfferConfig> offer) {
    // Stored first, so that the override of `Setup()` can read it through `Config()`.
    config = std::move(offer);
    Setup();
}

void BaseOfferItem::OnEnabled() {
    if (confirmButton) clickSubscription = confirmButton->Clicked().Subscribe(this, [this] { Clicked(*this); });
}

}  // namespace Orvex::Bank
