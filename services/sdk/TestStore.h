#pragma once

#include "engine/tasks/Task.h"
#include "services/sdk/Store.h"

#include <deque>
#include <filesystem>
#include <optional>
#include <string>
#include <variant>
#include <vector>

#include <boost/describe/class.hpp>

namespace Sdk {

/// The desktop's store. It asks in a window and charges nothing, but otherwise behaves like a real one. Payments that
/// aren't confirmed yet are kept in "TestStore.json" in the player's folder.
class TestStore final : public Store {
public:
    enum class Payment { Reported, ReportedAfterRestart };
    using Outcome = std::variant<Payment, PurchaseFailureReason>;

    TestStore() = default;
    /// For tests: `outcomes` are the results of the next purchases, in place of the window; with a `refusal` the store
    /// doesn't start at all.
    explicit TestStore(std::deque<Outcome> outcomes, std::optional<StoreFailureReason> refusal = {})
        : outcomes(std::move(outcomes)), refusal(refusal) {}

    void Initialize(Engine::Ref<IListener> newListener, std::vector<ProductDefinition> definitions) override;
    const Product* FindProduct(const std::string& id) const override;
    void InitiatePurchase(const std::string& productId) override { SellAsync(productId).Forget(); }
    void ConfirmPendingPurchase(const std::string& transactionId) override;

private:
    struct Transaction {
        std::string Id;
        std::string ProductId;

        BOOST_DESCRIBE_CLASS(Transaction, (), (Id, ProductId), (), ())
    };

    static std::filesystem::path File();
    Engine::Task<> OpenAsync();
    Engine::Task<> SellAsync(std::string productId);
    Engine::Task<Outcome> AskAsync(std::string title, std::string price);
    void ReportPayment(const Transaction& transaction);
    void Read();
    void Save();

    std::deque<Outcome> outcomes;
    std::optional<StoreFailureReason> refusal;
    Engine::Ref<IListener> listener;
    std::vector<Product> products;
    std::vector<Transaction> unconfirmed;
    bool isAsking = false;
};

}  // namespace Sdk
