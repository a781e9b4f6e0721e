/*
 * Sets the contract between the consent service and the provider behind it.
 */
#pragma once

#include "engine/objects/Signal.h"
#include "framework/core/IInitializableInstance.h"

#include <string>

namespace Orvex::Gdpr {

/// Stores the player's answer to the agreement and reports it.
class IGdprPlatform : public virtual Core::IInitializableInstance {
public:
    // Carries the id as text. `GdprService` saves each value as the player's id.
    virtual Engine::Signal<const std::string&>& UserIdRecieved() = 0;
    // Can be asked before the start has finished, unlike the calls that show or answer the
    // agreement.
    virtual bool IsAgreementAccepted() const = 0;
    virtual Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) = 0;
    virtual Engine::Task<bool> ShouldShowAgreementAsync(Engine::CancellationToken token = {}) = 0;
    virtual void AcceptAgreement() = 0;
    virtual void RejectAgreement() = 0;
};

}  // namespace Orvex::Gdpr
