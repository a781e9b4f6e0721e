/*
 * Describes the goods sold for real money as assets: a root refers to a list of products and a
 * list of countries with their names and prices. The classes only hold and return data, and
 * Boost.Describe makes their private fields visible to generic code. StoreIapId identifies a
 * product in both lists, while InAppId is what the store knows it by.
 */
#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Ref.h"
#include "engine/values/Decimal.h"
#include "services/purchasing/StoreIapId.h"
#include "services/purchasing/StoreProduct.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Orvex::Purchasing {

class ProductConfig {
public:
    // The return type is qualified because the getter's own name hides the type inside the class.
    const Purchasing::StoreIapId& StoreIapId() const { return storeIapId; }
    InAppType Type() const { return type; }
    /// Our own price for it; stores have prices of their own.
    Engine::Decimal Price() const { return price; }
    const std::string& RawInAppId() const { return inAppId; }
    /// The store's id for the product: `InAppPrefix` followed by `RawInAppId`.
    std::string InAppId() const;

private:
    Purchasing::StoreIapId storeIapId;
    std::string inAppId;
    InAppType type = InAppType::Consumable;
    Engine::Decimal price;

    // Generic code sees only the fields listed here, under their C++ names, so a new field needs
    // an entry too.
    BOOST_DESCRIBE_CLASS(ProductConfig, (), (), (), (storeIapId, inAppId, type, price))
};

class PurchasingProductsConfig final : public Engine::Asset {
public:
    const std::vector<ProductConfig>& Configs() const { return configs; }

private:
    std::vector<ProductConfig> configs;

    BOOST_DESCRIBE_CLASS(PurchasingProductsConfig, (Engine::Asset), (), (), (configs))
};

struct ProductCountryData {
    Purchasing::StoreIapId StoreIapId;
    std::string Title;
    std::string Description;

    BOOST_DESCRIBE_CLASS(ProductCountryData, (), (StoreIapId, Title, Description), (), ())
};

/// The names and prices of products in one country.
class ProductCountryConfig {
public:
    const std::string& LanguageCode() const { return languageCode; }
    const std::string& CurrencyCode() const { return currencyCode; }
    // Rate and shift are returned as configured; this class applies neither to a price.
    float ExchangeRate() const { return exchangeRate; }
    float ShiftPrice() const { return shiftPrice; }
    const std::vector<ProductCountryData>& Products() const { return products; }

private:
    std::string languageCode;
    std::string currencyCode;
    // As a factor, the default of 1 leaves a price unchanged.
    float exchangeRate = 1;
    float shiftPrice = -0.01f;
    std::vector<ProductCountryData> products;

    BOOST_DESCRIBE_CLASS(
        ProductCountryConfig, (), (), (), (languageCode, currencyCode, exchangeRate, shiftPrice, products))
};

class PurchasingCountriesConfig final : public Engine::Asset {
public:
    const std::vector<ProductCountryConfig>& Configs() const { return configs; }

private:
    std::vector<ProductCountryConfig> configs;

    BOOST_DESCRIBE_CLASS(PurchasingCountriesConfig, (Engine::Asset), (), (), (configs))
};

/// Everything that is sold for real money.
class PurchasingConfig final : public Engine::Asset {
public:
    const std::string& InAppPrefix() const { return inAppPrefix; }
    // Both lists live in assets of their own, so the two references must be set before these
    // getters are called. The returned vectors belong to those assets and last no longer than they
    // do.
    const std::vector<ProductConfig>& Products() const { return products->Configs(); }
    const std::vector<ProductCountryConfig>& Countries() const { return countries->Configs(); }

private:
    std::string inAppPrefix;
    Engine::Ref<PurchasingProductsConfig> products;
    Engine::Ref<PurchasingCountriesConfig> countries;

    BOOST_DESCRIBE_CLASS(PurchasingConfig, (Engine::Asset), (), (), (inAppPrefix, products, countries))
};

}  // namespace Orvex::Purchasing
