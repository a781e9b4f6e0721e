#pragma once

#include "framework/core/TextId.h"

namespace Orvex::Wallet {

/// The id of something the player has a count of: a currency, a score, a card's fragments, a token.
class ValuableId : public Core::TextId {
public:
    using TextId::TextId;
};

}  // namespace Orvex::Wallet

template <>
struct std::hash<Orvex::Wallet::ValuableId> : Orvex::Core::TextId::Hash {};
