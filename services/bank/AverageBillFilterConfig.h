#pragma once

#include "framework/containers/SerializableNullable.h"
#include "services/bank/BankConfigs.h"

namespace Orvex::Bank::Filters {

/// Matches players whose average payment per purchase lies within the limits, both included. Without purchases, the
/// average is 0.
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
