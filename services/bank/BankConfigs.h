#pragma once

#include "services/bank/OfferConfigs.h"

#include <string>
#include <string_view>
#include <vector>

namespace Orvex::Bank {

/// Decides whether a shop is meant for this player.
class BankFilterConfig : public Engine::Asset {
public:
    const std::string& Id() const { return id; }
    virtual bool Match() const = 0;

private:
    std::string id;

    BOOST_DESCRIBE_CLASS(BankFilterConfig, (Engine::Asset), (), (), (id))
};

class FilterCatalogConfig final : public Engine::Asset {
public:
    const std::vector<Engine::Ref<BankFilterConfig>>& Filters() const { return filters; }
    /// Null if there is none.
    Engine::Ref<BankFilterConfig> GetFilterById(std::string_view filterId) const;

private:
    std::vector<Engine::Ref<BankFilterConfig>> filters;

    BOOST_DESCRIBE_CLASS(FilterCatalogConfig, (Engine::Asset), (), (), (filters))
};

/// A shop: its offers, and the filter that decides who sees it.
class BankTemplateConfig final : public Engine::Asset {
public:
    /// Null only for the default shop: no other is chosen without a filter.
    Engine::Ref<BankFilterConfig> Filter() const { return filter; }
    /// In display order.
    const std::vector<Engine::Ref<BaseOfferConfig>>& Offers() const { return offers; }

private:
    Engine::OptionalRef<BankFilterConfig> filter;
    std::vector<Engine::Ref<BaseOfferConfig>> offers;

    BOOST_DESCRIBE_CLASS(BankTemplateConfig, (Engine::Asset), (), (), (filter, offers))
};

class BankTemplateCatalogConfig final : public Engine::Asset {
public:
    /// The shop for players whom no other fits.
    Engine::Ref<BankTemplateConfig> DefaultTemplate() const { return defaultTemplate; }
    /// The other shops. The first one that fits is chosen.
    const std::vector<Engine::Ref<BankTemplateConfig>>& Templates() const { return templates; }

private:
    Engine::OptionalRef<BankTemplateConfig> defaultTemplate;
    std::vector<Engine::Ref<BankTemplateConfig>> templates;

    BOOST_DESCRIBE_CLASS(BankTemplateCatalogConfig, (Engine::Asset), (), (), (defaultTemplate, templates))
};

}  // namespace Orvex::Bank
