#pragma once

#include "engine/objects/Signal.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"
#include "framework/core/SingletonInstance.h"
#include "services/consent/AuthorizationPersistentData.h"

#include <string>

namespace Orvex::Authorization {

/// Keeps the id under which the maker's server knows the player. It comes with the consent.
class AuthorizationService final : public Engine::Object, public Core::SingletonOf<AuthorizationService> {
public:
    AuthorizationService();

    /// Empty while there is none.
    std::string UserId() const;
    void SetUserId(const std::string& value);
    bool IsUserIdSet() const { return !UserId().empty(); }
    /// Also ends, as if all were well, when the token is cancelled.
    Engine::Task<> WaitForUserIdAsync(Engine::CancellationToken token = {});

    Engine::Signal<const std::string&>& UserIdChanged() { return userIdChanged; }

private:
    Engine::Ref<PersistentData::AuthorizationPersistentDataProvider> provider;
    Engine::Signal<const std::string&> userIdChanged;
};

}  // namespace Orvex::Authorization
