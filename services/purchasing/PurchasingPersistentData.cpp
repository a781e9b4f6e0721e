#include "services/purchasing/PurchasingPersistentData.h"

#include "engine/frame/DeviceTime.h"
#include "framework/core/Trace.h"
#include "services/purchasing/IPurchasingPlatform.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace Orvex::Purchasing {

using Engine::DeviceTime::UtcNow;

void PurchasingPersistentDataProvider::BeginPurchaseProduct(PurchasingData order) {
    order.UtcStartDate = UtcNow();
    Data().Pending.push_back(std::move(order));
    SaveImmediate();
}

std::optional<PurchasingData> PurchasingPersistentDataProvider::EndPurchaseProduct(const PurchasingResult& result) {
    auto& data = Data();
    const auto latest =
        std::ranges::find(data.Pending.rbegin(), data.Pending.rend(), result.InAppId, &PurchasingData::InAppId);
    if (latest == data.Pending.rend()) {
        Core::Logging::Trace::Fatal(
            "PurchasingService", "PendingProduct with inapp id \"" + result.InAppId + "\" not found. ");
        return {};
    }
    auto order = std::move(*latest);
    data.Pending.erase(std::prev(latest.base()));
    order.UtcCompleteDate = UtcNow();
    const bool isPaid = result.Status == PurchasingStatus::Success;
    isPaid ? void(order.TransactionId = result.TransactionId) : void(order.FailureReason = result.FailureReason);
    (isPaid ? data.Success : data.Failed).push_back(order);
    SaveImmediate();
    return order;
}

bool PurchasingPersistentDataProvider::IsPaid(const std::string& transactionId) {
    return std::ranges::any_of(
        Data().Success, [&](const PurchasingData& purchase) { return purchase.TransactionId == transactionId; });
}

Engine::Decimal PurchasingPersistentDataProvider::GetAverageBill(int period) {
    const auto begin = UtcNow().AddDays(-period);
    Engine::Decimal sum;
    int count = 0;
    for (const auto& purchase : Data().Success) {
        if (!purchase.UtcCompleteDate || *purchase.UtcCompleteDate < begin) continue;
        sum = sum + purchase.Price;
        ++count;
    }
    return count == 0 ? sum : sum / count;
}

}  // namespace Orvex::Purchasing
