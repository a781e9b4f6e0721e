#include "framework/events/EventRouter.h"
#include "services/purchasing/PurchasingService.h"
#include "tests/game/WholeGameTest.h"

#include <algorithm>

namespace Sdk {
namespace {

using namespace Engine::TestPointer;
using namespace Orvex::Purchasing;

class TestStoreWindowTest : public Tessaril::WholeGameTest {
protected:
    void Buy() {
        PurchasingService::Singleton()->PurchaseProduct(StoreIap::InApp_1, "gems-50", "bank", "test", "");
        Wait(0.5);
    }
    static bool IsThere() {
        const auto& roots = Engine::Scenes::Find("Kept")->Roots();
        return std::ranges::any_of(roots, [](const auto& root) { return root->Find("test store"); });
    }
};

TEST_F(TestStoreWindowTest, TheStoreLiesAboveTheGameWhichCannotCloseIt) {
    std::vector<std::string> results;
    auto& router = *Orvex::EventRouting::EventRouter::Singleton();
    router.Subscribe<PurchaseSuccessEvent>(
        [&](const PurchaseSuccessEvent& event) { results.push_back(event.ProductId); });
    router.Subscribe<PurchaseFailedEvent>(
        [&](const PurchaseFailedEvent& event) { results.push_back(event.FailureReason); });

    Buy();
    EXPECT_EQ(TextOf("test store", "name"), "50 gems");
    EXPECT_EQ(TextOf("test store", "value"), "$0.99");
    for (const auto& [type, form] : Orvex::FormManagement::FormManager::Singleton()->Forms()) form->Close();
    Wait();
    Click(*Find("test store").Find("buy button"));
    Wait(0.5);
    EXPECT_FALSE(IsThere());

    Buy();
    Buy();  // an impatient second click
    PressEscape();
    EXPECT_FALSE(IsThere());
    EXPECT_EQ(results, (std::vector<std::string>{"gems-50", "ExistingPurchasePending", "UserCancelled"}));
}

}  // namespace
}  // namespace Sdk
