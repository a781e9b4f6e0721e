/*
 * Keeps the player's answer twice: in a field for this run and in storage for the next start. A
 * new answer changes both and is then reported to the server, while the status check can reset
 * only the stored one. Server requests run in the background, and the id they return goes out
 * through the signal.
 */
#include "services/consent/NativeGdprPlatform.h"

#include "framework/core/Trace.h"
#include "framework/persistence/PersistentDataManager.h"
#include "services/consent/PolicyOperations.h"

namespace Orvex::Gdpr::Native {

namespace Trace = Core::Logging::Trace;

namespace {
constexpr std::string_view Tag = "NativeGdprPlatform";
}  // namespace

NativeGdprPlatform::NativeGdprPlatform() {
    Orvex::PersistentData::LoadOrReset(provider);
    isAgreementAccepted = provider->Data().IsAgreementAccepted;
}

Engine::Task<> NativeGdprPlatform::InitializeAsync(Engine::CancellationToken) {
    // Nothing to wait for: the constructor has already loaded the data.
    return Initialize(std::string(Tag), [] { return Engine::Task<>(); });
}

Engine::Task<bool> NativeGdprPlatform::ShouldShowAgreementAsync(Engine::CancellationToken) {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    // The result doesn't wait for this check, so an outdated policy still gives false in this run.
    if (isAgreementAccepted && PolicyOperations::IsConfigured()) CheckStatusAsync().Forget();
    return Engine::Task<bool>::FromResult(!isAgreementAccepted);
}

void NativeGdprPlatform::AcceptAgreement() { SaveAnswer(true); }
void NativeGdprPlatform::RejectAgreement() { SaveAnswer(false); }

void NativeGdprPlatform::SaveAnswer(bool isAccepted) {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    isAgreementAccepted = isAccepted;
    provider->Data().IsAgreementAccepted = isAccepted;
    provider->Data().AcceptedTimestamp = PolicyOperations::Now();
    // Saved before the report begins, so the answer is kept even if the request fails.
    provider->SaveImmediate();
    if (PolicyOperations::IsConfigured()) ReportAnswerAsync().Forget();
}

Engine::Task<> NativeGdprPlatform::CheckStatusAsync() {
    const auto user = co_await PolicyOperations::RequestStatusAsync();
    if (user.acceptedLastPolicy) {
        // Sent at each successful check; `AuthorizationService` ignores an id that equals the
        // saved one.
        PublishUserId(user.id);
    } else {
        Trace::Debug(Tag, "Policy outdated.");
        // The field stays true for this run. At the next start the constructor reads false, and
        // the player is asked again.
        provider->Data().IsAgreementAccepted = false;
        provider->SaveImmediate();
    }
}

Engine::Task<> NativeGdprPlatform::ReportAnswerAsync() {
    // Copied before the wait, as the field can change during the request.
    const bool isAccepted = isAgreementAccepted;
    const auto user =
        co_await PolicyOperations::ReportAsync(isAccepted ? "accept" : "reject", provider->Data().AcceptedTimestamp);
    if (isAccepted) PublishUserId(user.id);
}

void NativeGdprPlatform::PublishUserId(std::int64_t id) {
    const auto text = std::to_string(id);
    Trace::Debug(Tag, "UserId recieved: " + text);
    userIdRecieved(text);
}

}  // namespace Orvex::Gdpr::Native
