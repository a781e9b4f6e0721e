#pragma once

#include "framework/core/InitializableInstance.h"
#include "framework/core/SingletonInstance.h"
#include "services/bank/BankConfigs.h"

#include <string_view>

namespace Orvex::Bank {

/// Chooses the shop that this player sees. Shops and their offers are configurations; everybody who asks for one gets
/// the same object.
class BankService final : public Core::InitializableInstance, public Core::SingletonOf<BankService> {
public:
    using Offers = std::vector<Engine::Ref<BaseOfferConfig>>;

    /// Also waits for purchasing.
    Engine::Task<> InitializeAsync();
    /// Whether there is a shop, and a store behind it.
    bool IsInitialized() const override;

    const std::vector<Engine::Ref<BankTemplateConfig>>& Templates() const { return templatesConfig->Templates(); }
    const std::vector<Engine::Ref<BankFilterConfig>>& Filters() const { return filtersConfig->Filters(); }

    /// The first shop whose filter fits, or the one for everybody. Empty when there is none of those either.
    Engine::Ref<BankTemplateConfig> GetMatchingTemplate() const;
    /// What that shop offers; nothing without one.
    const Offers& GetOffers() const;
    /// Those of a kind.
    template <class T>
    std::vector<Engine::Ref<T>> GetOffers() const;
    /// By its name, empty when that shop has none.
    Engine::Ref<BaseOfferConfig> FindOffer(std::string_view name) const;
    /// The same in any shop.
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
