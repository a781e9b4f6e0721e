#pragma once

#include "framework/core/InitializableInstance.h"
#include "framework/core/SingletonInstance.h"
#include "services/bank/BankConfigs.h"

#include <string_view>

namespace Orvex::Bank {

/// Chooses the shop that this player sees. Shops and their offers are configurations: all callers share the same
/// objects.
class BankService final : public Core::InitializableInstance, public Core::SingletonOf<BankService> {
public:
    using Offers = std::vector<Engine::Ref<BaseOfferConfig>>;

    /// Also waits for `PurchasingService`.
    Engine::Task<> InitializeAsync();
    /// Whether the shops are loaded and the store is open.
    bool IsInitialized() const override;

    const std::vector<Engine::Ref<BankTemplateConfig>>& Templates() const { return templatesConfig->Templates(); }
    const std::vector<Engine::Ref<BankFilterConfig>>& Filters() const { return filtersConfig->Filters(); }

    /// Returns the first shop whose filter matches, or else the default shop, which may be null.
    Engine::Ref<BankTemplateConfig> GetMatchingTemplate() const;
    /// Returns that shop's offers, or none without a shop.
    const Offers& GetOffers() const;
    /// Returns that shop's offers of type `T`.
    template <class T>
    std::vector<Engine::Ref<T>> GetOffers() const;
    /// Returns that shop's offer with this name, or null.
    Engine::Ref<BaseOfferConfig> FindOffer(std::string_view name) const;
    /// The same for any shop in `Templates`, which doesn't include the default one.
    Engine::Ref<BaseOfferConfig> GetItemConfig(std::string_view templateId, std::string_view itemId) const;

private:
    Engine::Task<> LoadAsync();

    Engine::Ref<BankTemplateCatalogConfig> templatesConfig;
    Engine::Ref<FilterCatalogConfig> filtersConfig;
};

template <class T>
std::vector<Engine::Ref<T>> BankService::GetOffers() const {
    std::vector<Engine::Ref<T>> found;
    for (const auto& offer : GetOffers()) {
        if (const auto match = offer.As<T>()) found.push_back(match);
    }
    return found;
}

}  // namespace Orvex::Bank
