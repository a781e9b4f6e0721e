#pragma once

#include "framework/containers/SerializableNullable.h"
#include "services/bank/BankConfigs.h"

namespace Orvex::Bank::Filters {

/// Matches players by their average payment per purchase, both limits included. It is 0 for players who have bought
/// nothing.
class AverageBillFilterConfig final : public BankFilterConfig {
public:
    bool Match() const override;

private:
    Grimcase::SerializableNullable<float> minBill;
    Grimcase::SerializableNullable<float> maxBill;
    int periodDays = 7;

    BOOST_DESCRIBE_CLASS(AverageBillFilterConfig, (BankFilterConfig), (), (), (minBill, maxBill, periodDays))
};

}  // namespace Orvex::Bank::Filters
