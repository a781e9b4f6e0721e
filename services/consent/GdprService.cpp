/*
 * Passes consent calls to the platform and keeps the player's id in step: ids that the platform
 * reports are saved, and a rejection clears the saved one.
 */
#include "services/consent/GdprService.h"

#include "engine/tasks/Waits.h"
#include "engine/words/Links.h"
#include "services/consent/AuthorizationService.h"

namespace Orvex::Gdpr {

using Authorization::AuthorizationService;

void GdprService::SubscribeToUserId() {
    // `InitializeAsync` calls this before it starts the platform, so an id reported during the
    // start isn't missed.
    platform->UserIdRecieved().Subscribe(
        this, [](const std::string& id) { AuthorizationService::Singleton()->SetUserId(id); });
}

Engine::Task<bool> GdprService::ShouldShowAgreementAsync(Engine::CancellationToken token) {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    return platform->ShouldShowAgreementAsync(token);
}

void GdprService::AcceptAgreement() {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    platform->AcceptAgreement();
}

void GdprService::RejectAgreement() {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    AuthorizationService::Singleton()->SetUserId("");
    platform->RejectAgreement();
}

Engine::Task<> GdprService::WaitUntilAgreementAcceptedAsync(Engine::CancellationToken token) {
    // Polls the current answer. That is false while there is no platform, so waiting may begin
    // before initialisation.
    return Engine::IgnoreCancellation(Engine::Until([this] { return IsAgreementAccepted(); }, token));
}

void GdprService::OpenTerms() { Engine::Links::OpenPage(GdprSettings::Singleton()->TermsUrl()); }
void GdprService::OpenPrivacy() { Engine::Links::OpenPage(GdprSettings::Singleton()->PrivacyUrl()); }

}  // namespace Orvex::Gdpr
