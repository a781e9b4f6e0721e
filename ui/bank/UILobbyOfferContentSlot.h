#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/input/PointerHandlers.h"
#include "framework/audio/AudioId.h"
#include "framework/wallet/Payout.h"

namespace UI {

/// One thing in an offer. A tap on a card tells what it does.
class UILobbyOfferContentSlot final : public Engine::Component, public Engine::IClickHandler {
public:
    void Show(const Orvex::Wallet::Payout& payout);

    void OnClick(const Engine::PointerEvent&) override;

private:
    Engine::Ref<Engine::Text> countText;
    Engine::Ref<Engine::Image> icon;
    Engine::Ref<Engine::Image> frame;
    Orvex::MelodaneSystem::AudioId clickSound;

    std::string cardId;  // empty for what is no card

    BOOST_DESCRIBE_CLASS(UILobbyOfferContentSlot, (Engine::Component), (), (), (countText, icon, frame, clickSound))
};

}  // namespace UI
