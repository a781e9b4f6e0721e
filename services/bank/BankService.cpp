/*
 * Loads the shop and filter catalogues, then picks the player's shop by asking the shops' filters
 * in catalogue order. The choice isn't stored: `GetOffers` and `FindOffer` run the filters again
 * on each call, so two calls can use different shops if a filter's answer changes in between. The
 * lookups read the loaded catalogues, so they must wait until loading is done.
 */
#include "services/bank/BankService.h"

#include "framework/assets/DataLoader.h"
#include "framework/core/Trace.h"
#include "services/purchasing/PurchasingService.h"

#include <algorithm>
#include <stdexcept>

namespace Orvex::Bank {
namespace {

namespace Trace = Core::Logging::Trace;
using Purchasing::PurchasingService;

constexpr std::string_view Tag = "BankService";

/// Null if there is none with this name.
template <class T>
Engine::Ref<T> FindByName(const std::vector<Engine::Ref<T>>& assets, std::string_view name) {
    // The first asset wins if two share a name.
    const auto found =
        std::ranges::find(assets, name, [](const auto& asset) -> std::string_view { return asset->Name(); });
    return found == assets.end() ? Engine::Ref<T>() : *found;
}

}  // namespace

Engine::Ref<BankFilterConfig> FilterCatalogConfig::GetFilterById(std::string_view filterId) const {
    const auto found =
        std::ranges::find(filters, filterId, [](const auto& filter) -> std::string_view { return filter->Id(); });
    return found == filters.end() ? Engine::Ref<BankFilterConfig>() : *found;
}

Engine::Task<> BankService::InitializeAsync() {
    return Initialize(std::string(Tag), [this] { return LoadAsync(); });
}

Engine::Task<> BankService::LoadAsync() {
    const auto loader = AssetManagement::DataLoader::Singleton();
    templatesConfig = co_await loader->LoadConfigAsync<BankTemplateCatalogConfig>("Bank/Templates");
    if (!templatesConfig) throw std::runtime_error("BankTemplateCatalogConfig not found.");
    if (!templatesConfig->DefaultTemplate()) Trace::Fatal(Tag, "Could not find default template.");
    filtersConfig = co_await loader->LoadConfigAsync<FilterCatalogConfig>("Bank/Filters");
    if (!filtersConfig) throw std::runtime_error("FilterCatalogConfig not found.");
    const auto purchasing = PurchasingService::Singleton();
    // Filters such as `AverageBillFilterConfig` query `PurchasingService`, so loading ends only
    // when that service is ready too.
    if (purchasing->IsInitialized()) co_return;
    Trace::Debug(Tag, "Wait PurchasingService initialization.");
    co_await Core::WaitInitializationAsync(purchasing);
}

bool BankService::IsInitialized() const {
    return InitializableInstance::IsInitialized() && PurchasingService::Singleton()->IsInitialized();
}

Engine::Ref<BankTemplateConfig> BankService::GetMatchingTemplate() const {
    // A shop without a filter never matches, so it can't hide the shops after it.
    const auto matches = [](const auto& shop) { return shop->Filter() && shop->Filter()->Match(); };
    const auto found = std::ranges::find_if(Templates(), matches);
    return found == Templates().end() ? templatesConfig->DefaultTemplate() : *found;
}

const BankService::Offers& BankService::GetOffers() const {
    // Static because the method returns a reference, which must stay valid after the call. The
    // other reference points into the shop's asset, not to the local `shop`.
    static const Offers none;
    const auto shop = GetMatchingTemplate();
    return shop ? shop->Offers() : none;
}

Engine::Ref<BaseOfferConfig> BankService::FindOffer(std::string_view name) const {
    return FindByName(GetOffers(), name);
}

Engine::Ref<BaseOfferConfig> BankService::GetItemConfig(std::string_view templateId, std::string_view itemId) const {
    // An unknown shop and an unknown offer both give null. No filter is asked, so this also finds
    // offers in shops that the player doesn't see.
    const auto shop = FindByName(Templates(), templateId);
    return shop ? FindByName(shop->Offers(), itemId) : Engine::Ref<BaseOfferConfig>();
}

}  // namespace Orvex::Bank
