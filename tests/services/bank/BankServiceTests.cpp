/*
 * Checks which shop template the bank picks for a player with a known average bill. The fixture
 * registers the config classes and writes the configs; for each price a new run of the program
 * loads a saved purchase, starts the store, purchasing and the bank in this order, and returns the
 * name of the shop. The price thus passes through the saved history and the filters, as in the
 * game.
 */
#include "engine/fields/ClassInfo.h"
#include "services/adapters/AdaptersService.h"
#include "services/adapters/StelarAdapter.h"
#include "services/bank/AverageBillFilterConfig.h"
#include "services/bank/BankService.h"
#include "services/purchasing/PurchasingService.h"
#include "services/purchasing/StelarPurchasing.h"
#include "services/sdk/TestStore.h"
#include "tests/framework/ServicesTest.h"

namespace Orvex::Bank {
namespace {

class BankServiceTest : public ServicesTest {
protected:
    BankServiceTest() {
        using namespace Purchasing;
        // The configs below name their classes in `type`, so these have to be registered before a
        // config is read.
        Engine::Classes::Add<PurchasingConfig, PurchasingProductsConfig, PurchasingCountriesConfig>();
        Engine::Classes::Add<
            BankTemplateCatalogConfig, BankTemplateConfig, FilterCatalogConfig, Filters::AverageBillFilterConfig>();
        WriteConfig("Purchasing", R"({
            "type": "PurchasingConfig", "products": {"type": "PurchasingProductsConfig"},
            "countries": {"type": "PurchasingCountriesConfig"}})");
        WriteConfig("Bank/Filters", R"({"type": "FilterCatalogConfig"})");
    }
    /// Returns the shop for a player who made one purchase yesterday, at this price.
    std::string FindShop(const std::string& price) {
        // The old run ends before the save is replaced and the new one starts after it, so the
        // price is read from the file and not kept from the run before.
        EndProgram();
        Write("saves/PersistentData/Orvex.Purchasing.json", R"({"Success": [{
            "Price": )" + price + R"(, "UtcCompleteDate": "2026-03-01T12:00:00Z"}]})");
        StartProgram();
        // Put in place before purchasing starts, so that it meets the test store.
        Sdk::Store::SetInstance(Engine::Make<Sdk::TestStore>());
        Await(Adapters::AdaptersService::Singleton()->InitializeAdapterAsync<Adapters::Stelar::StelarAdapter>());
        Await(Purchasing::PurchasingService::Singleton()->InitializeAsync<Purchasing::Stelar::StelarPurchasing>());
        const auto bank = BankService::Singleton();
        Await(bank->InitializeAsync());
        EXPECT_TRUE(bank->IsInitialized());
        const auto shop = bank->GetMatchingTemplate();
        // Without a match and without a default there is no template, which becomes `none`.
        return shop ? shop->Name() : "none";
    }
};

TEST_F(BankServiceTest, TheFirstShopThatMatchesThePlayerOpens) {
    // The suffix lands behind the list of templates, inside the outer object, so a default can be
    // added or left out. The template without a filter stands first and must still match nobody.
    const auto write = [this](const std::string& suffix) {
        WriteConfig(
            "Bank/Templates", R"({"type": "BankTemplateCatalogConfig", "templates": [
            {"type": "BankTemplateConfig", "name": "for nobody"},
            {"type": "BankTemplateConfig", "name": "small", "filter": {
                "type": "AverageBillFilterConfig", "maxBill": {"value": 1.99, "hasValue": true}}},
            {"type": "BankTemplateConfig", "name": "middle", "filter": {
                "type": "AverageBillFilterConfig", "minBill": {"value": 0.99, "hasValue": true},
                "maxBill": {"value": 4.99, "hasValue": true}}}])" +
                                  suffix + "}");
    };
    write(R"(, "defaultTemplate": {"type": "BankTemplateConfig", "name": "large"})");
    // With one purchase the average is its price. 1.99 fits both `small` and `middle`, and the
    // earlier one wins; 2.00 is above the first limit; 4.99 still fits, as limits are inclusive;
    // 5.00 fits none and gets the default.
    for (const auto& [price, shop] :
         {std::pair("0", "small"), {"1.99", "small"}, {"2.00", "middle"}, {"4.99", "middle"}, {"5.00", "large"}}) {
        EXPECT_EQ(FindShop(price), shop) << price;
    }
    write("");
    const Engine::LogCapture log;
    EXPECT_EQ(FindShop("5.00"), "none");
    EXPECT_TRUE(BankService::Singleton()->GetOffers().empty());
    // The shop was looked up and the offers were asked for, yet the missing default is logged
    // once.
    EXPECT_THAT(log.Texts(), testing::Contains(testing::HasSubstr("Could not find default template.")).Times(1));
}

}  // namespace
}  // namespace Orvex::Bank
