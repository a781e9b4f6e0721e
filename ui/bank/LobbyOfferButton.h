#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "framework/core/CompositeDisposable.h"
#include "game/features/offers/LobbyOffersConfig.h"

namespace UI {

/// Reopens a limited-time offer while it is running, and shows the time left.
class LobbyOfferButton final : public Engine::Component {
public:
    using Offer = Configs::Offers::LobbyOfferConfig;

    void Setup(const Offer& newOffer);
    Engine::Ref<const Offer> OfferConfig() const { return offer; }

protected:
    void OnEnabled() override;
    void OnDisabled() override { disposables.Dispose(); }

private:
    void ShowTimeLeft();
    void OpenOffer() const;

    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Image> image;
    Engine::Ref<Engine::Text> timerLabel;

    Engine::Ref<const Offer> offer;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(LobbyOfferButton, (Engine::Component), (), (), (button, image, timerLabel))
};

}  // namespace UI
