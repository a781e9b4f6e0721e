#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "services/bank/PayoutData.h"

#include <span>
#include <string>

namespace UI {

/// One thing that an offer brings. For screens that show all of them.
class PayoutItem final : public Engine::Component {
public:
    void Setup(const Orvex::Bank::PayoutData& payout);

private:
    Engine::Ref<Engine::Image> icon;
    Engine::Ref<Engine::Text> quantityLabel;

    BOOST_DESCRIBE_CLASS(PayoutItem, (Engine::Component), (), (), (icon, quantityLabel))
};

/// Is there while its offer is among those that are given.
class SpecialOfferItem final : public Engine::Component {
public:
    void Setup(std::span<const std::string> offerIds);

private:
    std::string id;

    BOOST_DESCRIBE_CLASS(SpecialOfferItem, (Engine::Component), (), (), (id))
};

}  // namespace UI
