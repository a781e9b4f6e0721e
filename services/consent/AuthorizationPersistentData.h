/*
 * Defines what is saved about the player's identity: a single optional id.
 */
#pragma once

#include "framework/persistence/PersistentDataProvider.h"

#include <optional>
#include <string>

#include <boost/describe/class.hpp>

namespace Orvex::Authorization::PersistentData {

struct AuthorizationPersistentData : Orvex::PersistentData::IPersistentData {
    // Has no value until an id is first set, while a rejected agreement leaves an empty string.
    // `AuthorizationService` treats both as no id.
    std::optional<std::string> UserId;
};
BOOST_DESCRIBE_STRUCT(AuthorizationPersistentData, (), (UserId))

class AuthorizationPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<AuthorizationPersistentData> {
public:
    AuthorizationPersistentDataProvider() { UseOrvexComponents(); }
};

}  // namespace Orvex::Authorization::PersistentData
