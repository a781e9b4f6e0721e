/*
 * Tests the player's average bill for `periodDays` against two optional limits.
 */
#include "services/bank/AverageBillFilterConfig.h"

#include "services/purchasing/PurchasingService.h"

namespace Orvex::Bank::Filters {
namespace {

/// Rounds away the float's error: 4.99f becomes exactly 4.99.
Engine::Decimal ToDecimal(float value) { return Engine::Decimal::FromDouble(value, 4); }

}  // namespace

bool AverageBillFilterConfig::Match() const {
    const auto bill = Purchasing::PurchasingService::Singleton()->GetAverageBill(periodDays);
    // A limit without a value is skipped, so with neither set everyone matches. A bill of 4.99
    // passes a `maxBill` of 4.99f.
    return (!minBill.HasValue() || bill >= ToDecimal(minBill.Value())) &&
           (!maxBill.HasValue() || bill <= ToDecimal(maxBill.Value()));
}

}  // namespace Orvex::Bank::Filters
