#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/input/PointerHandlers.h"
#include "framework/audio/AudioId.h"
#include "framework/wallet/Payout.h"

namespace UI {

/// One payout of a limited-time offer. A tap on a card opens its window.
class UILobbyOfferContentSlot final : public Engine::Component, public Engine::IClickHandler {
public:
    void Show(const Orvex::Wallet::Payout& payout);

    void OnClick(const Engine::PointerEvent&) override;

private:
    Engine::Ref<Engine::Text> countText;
    Engine::Ref<Engine::Image> icon;
    Engine::Ref<Engine::Image> frame;
    Orvex::MelodaneSystem::AudioId clickSound;

    std::string cardId;  // empty if the payout isn't a card

    BOOST_DESCRIBE_CLASS(UILobbyOfferContentSlot, (Engine::Component), (), (), (countText, icon, frame, clickSound))
};

}  // namespace UI
