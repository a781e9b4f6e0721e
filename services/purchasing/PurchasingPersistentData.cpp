/*
 * Keeps the journal of purchases in three lists: an order starts in Pending and moves to Success
 * or Failed when its result is known. Each change is followed by SaveImmediate. If normal loading
 * fails, the journal is rebuilt field by field, so that open orders can survive. The lists also
 * answer whether a payment is known and what the player spends on average.
 */
#include "services/purchasing/PurchasingPersistentData.h"

#include "engine/fields/Fields.h"
#include "engine/frame/DeviceTime.h"
#include "engine/frame/Log.h"
#include "engine/values/NameOf.h"
#include "framework/core/Trace.h"
#include "services/purchasing/IPurchasingPlatform.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace Orvex::Purchasing {

using Engine::DeviceTime::UtcNow;

namespace {

// Adds each purchase before its fields are read and guards each field singly, so one bad field
// keeps its default and the rest survives.
PurchasingPersistentData RecoverReadableParts(std::string_view bytes) {
    PurchasingPersistentData journal;
    const Engine::JsonDocument document(bytes);
    Engine::FieldSource source;
    source.isRecord = true;
    source.file = Engine::NameOf<PurchasingPersistentData>();
    const Engine::FieldPlace place(source, {});
    const auto read = [&](std::string_view name, std::vector<PurchasingData>& purchases) {
        const auto* list = document.Root().Find(name);
        for (const auto& purchase : list ? *list : Engine::JsonValue()) {
            auto& data = purchases.emplace_back();
            for (const auto& field : purchase) Engine::Log::Guard([&] { Engine::ReadMember(data, field, place); });
        }
    };
    read("Pending", journal.Pending);
    read("Success", journal.Success);
    read("Failed", journal.Failed);
    return journal;
}

}  // namespace

Engine::Task<> PurchasingPersistentDataProvider::LoadOrRecoverAsync() {
    try {
        co_return co_await LoadAsync();
    } catch (const std::exception& failure) {
        Core::Logging::Trace::LogException(failure);
    }
    // Read first, because ResetData moves the file away.
    const auto bytes = Storage().Load(SaveName());
    ResetData();  // sets the damaged file aside
    if (bytes) Engine::Log::Guard([&] { Data() = RecoverReadableParts(*bytes); });
    SaveImmediate();
}

void PurchasingPersistentDataProvider::BeginPurchaseProduct(PurchasingData order) {
    order.UtcStartDate = UtcNow();
    Data().Pending.push_back(std::move(order));
    SaveImmediate();
}

std::optional<PurchasingData> PurchasingPersistentDataProvider::EndPurchaseProduct(const PurchasingResult& result) {
    auto& data = Data();
    // Orders are appended, so a search from the back finds the latest. With Pending A, B, A and a
    // result for A, latest points to the third; its base() is one past it, hence std::prev for the
    // erase.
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
        // A recovered entry may lack its completion date and isn't counted.
        if (!purchase.UtcCompleteDate || *purchase.UtcCompleteDate < begin) continue;
        sum = sum + purchase.Price;
        ++count;
    }
    // Prices 2 and 4 give 6 / 2 = 3; with no purchase the untouched zero sum is returned instead
    // of dividing by 0.
    return count == 0 ? sum : sum / count;
}

}  // namespace Orvex::Purchasing
