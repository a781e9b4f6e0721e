#pragma once

#include "engine/canvas/Button.h"
#include "engine/objects/Subscription.h"

namespace Orvex::Bank {

class BaseOfferConfig;

/// Shows one offer in the shop.
class BaseOfferItem : public Engine::Component {
public:
    void Setup(Engine::Ref<BaseOfferConfig> offer);
    Engine::Ref<BaseOfferConfig> Config() const { return config; }
    Engine::Ref<Engine::Button> ConfirmButton() const { return confirmButton; }

    /// The player has pressed the confirm button.
    Engine::Signal<BaseOfferItem&> Clicked;

protected:
    /// Fills the view from the offer.
    virtual void Setup() = 0;

    void OnEnabled() override;
    void OnDisabled() override { clickSubscription.Dispose(); }

private:
    Engine::OptionalRef<Engine::Button> confirmButton;

    Engine::Ref<BaseOfferConfig> config;
    Engine::Subscription clickSubscription;

    BOOST_DESCRIBE_CLASS(BaseOfferItem, (Engine::Component), (), (), (confirmButton))
};

}  // namespace Orvex::Bank
