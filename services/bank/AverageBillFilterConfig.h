#pragma once

#include "framework/containers/SerializableNullable.h"
#include "services/bank/BankConfigs.h"

namespace Orvex::Bank::Filters {

/// Takes players by what they have paid for a purchase on average, both ends included. Who has bought nothing has paid
/// 0.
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
