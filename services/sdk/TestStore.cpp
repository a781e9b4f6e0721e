/*
 * Sells products without charging, and keeps each payment on disk until the game confirms it.
 * Initialize builds the product list and, a frame later, loads the unconfirmed payments and
 * reports them again. A purchase goes from the question in the window to a saved transaction and
 * only then to the listener. ConfirmPendingPurchase removes the transaction, which ends the
 * repetition. The list of unconfirmed payments is shared by all these steps and is saved after
 * each change.
 */
#include "services/sdk/TestStore.h"

#include "engine/files/FileWriter.h"
#include "engine/files/WholeFile.h"
#include "engine/frame/Application.h"
#include "engine/frame/Log.h"
#include "engine/frame/MainThread.h"
#include "engine/values/Guid.h"
#include "framework/persistence/JsonDataSerializer.h"
#include "services/sdk/TestStoreWindow.h"

#include <algorithm>
#include <utility>

namespace Sdk {

using Orvex::PersistentData::Serialization::JsonDataSerializer;

std::filesystem::path TestStore::File() { return Engine::Application::DataFolder() / "TestStore.json"; }

void TestStore::Initialize(Engine::Ref<IListener> newListener, std::vector<ProductDefinition> definitions) {
    listener = newListener;
    for (auto& definition : definitions) {
        // The title and price are copied out first, because the definition is moved into the
        // product afterwards. A price of 4.99 becomes "$4.99".
        Product product{
            .localizedTitle = definition.title,
            .localizedPrice = definition.price,
            .localizedPriceString = "$" + definition.price.ToText("0.00"),
            .isoCurrencyCode = "USD"};
        product.definition = std::move(definition);
        products.push_back(std::move(product));
    }
    OpenAsync().Forget();
}

Engine::Task<> TestStore::OpenAsync() {
    co_await Engine::NextFrame();
    // With a refusal, the saved payments are neither read nor reported.
    if (refusal) co_return listener->OnInitializeFailed(*refusal, {});
    Read();
    listener->OnInitialized();
    // Goes through a copy, because the listener may confirm a payment while it is being reported,
    // which erases it from the list.
    for (const auto& transaction : std::vector(unconfirmed)) ReportPayment(transaction);
}

const Store::Product* TestStore::FindProduct(const std::string& id) const {
    const auto found = std::ranges::find(products, id, [](const Product& product) { return product.definition.id; });
    return found == products.end() ? nullptr : &*found;
}

// Takes the id by value, since the caller's string may be gone after the first wait.
Engine::Task<> TestStore::SellAsync(std::string productId) {
    co_await Engine::NextFrame();
    const auto* product = FindProduct(productId);
    const auto outcome = product ? co_await AskAsync(product->localizedTitle, product->localizedPriceString)
                                 : PurchaseFailureReason::ProductUnavailable;
    if (const auto* reason = std::get_if<PurchaseFailureReason>(&outcome)) {
        co_return listener->OnPurchaseFailed(productId, *reason, {});
    }
    const Transaction transaction{.Id = Engine::Guid::New().ToString(), .ProductId = productId};
    unconfirmed.push_back(transaction);
    Save();
    // The listener must not hand out goods for a payment that a restart would forget, so this
    // waits until the file is written. The path is worked out before the work moves to the
    // background.
    if (!co_await Engine::InBackground([file = File()] { return Engine::FileWriter::Flush(file); })) {
        // Found by id, not position, as the list may have changed during the wait.
        std::erase_if(unconfirmed, [&](const Transaction& other) { return other.Id == transaction.Id; });
        Save();
        co_return listener->OnPurchaseFailed(
            productId, PurchaseFailureReason::PaymentDeclined, "The payment can't be saved");
    }
    // With ReportedAfterRestart the payment stays saved but unreported, as if the game had quit
    // right after paying. The next start then reports it.
    if (std::get<Payment>(outcome) == Payment::Reported) ReportPayment(transaction);
}

Engine::Task<TestStore::Outcome> TestStore::AskAsync(std::string title, std::string price) {
    // Prepared outcomes are used up in order, one per purchase. Once they run out, the window
    // asks.
    if (!outcomes.empty()) {
        const auto next = outcomes.front();
        outcomes.pop_front();
        co_return next;
    }
    // One window at a time: a second purchase fails while the first is still being decided.
    if (std::exchange(isAsking, true)) co_return PurchaseFailureReason::ExistingPurchasePending;
    const bool buys = co_await TestStoreWindow::AskAsync(title, price);
    isAsking = false;
    if (buys) co_return Payment::Reported;
    co_return PurchaseFailureReason::UserCancelled;
}

void TestStore::ReportPayment(const Transaction& transaction) {
    const auto* product = FindProduct(transaction.ProductId);
    if (!product) return;  // not sold at present; it may come back
    // The transaction id goes into a copy, so the product in the list stays free of it.
    auto purchase = *product;
    purchase.transactionId = transaction.Id;
    Engine::Log::Guard([&] { listener->ProcessPurchase(purchase); });
}

void TestStore::ConfirmPendingPurchase(const std::string& transactionId) {
    // An unknown or already confirmed id removes nothing.
    std::erase_if(unconfirmed, [&](const Transaction& transaction) { return transaction.Id == transactionId; });
    Save();
}

void TestStore::Read() {
    try {
        const auto bytes = Engine::FileWriter::Read(File());
        // No file means that nothing is waiting for confirmation.
        if (!bytes) return;
        if (auto read = JsonDataSerializer(true).Deserialize<std::vector<Transaction>>(*bytes)) unconfirmed = *read;
    } catch (const std::exception& failure) {
        Engine::Log::Exception(failure);
        // An unreadable file is set aside and the store opens without its payments, instead of
        // failing at each start.
        Engine::QuarantineFile(File());
    }
}

void TestStore::Save() { Engine::FileWriter::Write(File(), JsonDataSerializer(true).Serialize(unconfirmed)); }

Engine::Own<Store> Store::MakeLocal() { return Engine::Make<TestStore>(); }

}  // namespace Sdk
