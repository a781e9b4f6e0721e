#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "services/bank/PayoutData.h"

#include <span>
#include <string>

namespace UI {

/// One payout of an offer, for screens that list all of them.
class PayoutItem final : public Engine::Component {
public:
    void Setup(const Orvex::Bank::PayoutData& payout);

private:
    Engine::Ref<Engine::Image> icon;
    Engine::Ref<Engine::Text> quantityLabel;

    BOOST_DESCRIBE_CLASS(PayoutItem, (Engine::Component), (), (), (icon, quantityLabel))
};

/// Visible only if its offer is among the given ones.
class SpecialOfferItem final : public Engine::Component {
public:
    void Setup(std::span<const std::string> offerIds);

private:
    std::string id;

    BOOST_DESCRIBE_CLASS(SpecialOfferItem, (Engine::Component), (), (), (id))
};

}  // namespace UI
