/*
 * Derives a product's full store id from the service's prefix at each call, storing nothing.
 */
#include "services/purchasing/PurchasingConfig.h"

#include "services/purchasing/PurchasingService.h"

namespace Orvex::Purchasing {

std::string ProductConfig::InAppId() const { return PurchasingService::Singleton()->InAppPrefix() + inAppId; }

}  // namespace Orvex::Purchasing
