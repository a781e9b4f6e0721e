#pragma once

#include "engine/objects/Signal.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"
#include "framework/core/SingletonInstance.h"
#include "services/consent/AuthorizationPersistentData.h"

#include <string>

namespace Orvex::Authorization {

/// Keeps the player's id, which the policy server assigns when the player consents.
class AuthorizationService final : public Engine::Object, public Core::SingletonOf<AuthorizationService> {
public:
    AuthorizationService();

    /// Empty if there is none yet.
    std::string UserId() const;
    void SetUserId(const std::string& value);
    bool IsUserIdSet() const { return !UserId().empty(); }
    /// Waits until there is an id. If the token is cancelled, the task also ends normally.
    Engine::Task<> WaitForUserIdAsync(Engine::CancellationToken token = {});

    Engine::Signal<const std::string&>& UserIdChanged() { return userIdChanged; }

private:
    Engine::Ref<PersistentData::AuthorizationPersistentDataProvider> provider;
    Engine::Signal<const std::string&> userIdChanged;
};

}  // namespace Orvex::Authorization
