/*
 * Loads the player's id from storage, and saves and announces its changes.
 */
#include "services/consent/AuthorizationService.h"

#include "engine/tasks/Waits.h"
#include "framework/core/Trace.h"
#include "framework/persistence/PersistentDataManager.h"

namespace Orvex::Authorization {

AuthorizationService::AuthorizationService() { Orvex::PersistentData::LoadOrReset(provider); }

std::string AuthorizationService::UserId() const { return provider->Data().UserId.value_or(""); }

void AuthorizationService::SetUserId(const std::string& value) {
    auto& saved = provider->Data().UserId;
    // An optional without a value differs from every string, so even a first "" is saved and
    // announced.
    if (saved == value) return;
    saved = value;
    // Saved before the signal, so subscribers run when the new id is already stored.
    provider->SaveImmediate();
    Core::Logging::Trace::Debug("AuthorizationService", "Set UserId: " + value);
    userIdChanged(value);
}

// Loops because the signal also fires for an empty id.
Engine::Task<> AuthorizationService::WaitForUserIdAsync(Engine::CancellationToken token) {
    while (!IsUserIdSet() && !token.IsCancelled()) co_await Engine::Next(userIdChanged, token).Ended();
}

}  // namespace Orvex::Authorization
