#pragma once

#include "framework/core/InitializableInstance.h"
#include "services/consent/IGdprPlatform.h"
#include "services/consent/NativeGdprPersistentData.h"

namespace Orvex::Gdpr::Native {

/// Keeps the answer on the device and reports it to the policy server, if there is one, in the background.
///
/// At each later start the server is asked whether the policy is still the one that was accepted. If not, the player is
/// asked again at the next start.
class NativeGdprPlatform final : public Core::InitializableInstance, public IGdprPlatform {
public:
    NativeGdprPlatform();

    Engine::Signal<const std::string&>& UserIdRecieved() override { return userIdRecieved; }
    bool IsAgreementAccepted() const override { return isAgreementAccepted; }
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) override;
    Engine::Task<bool> ShouldShowAgreementAsync(Engine::CancellationToken token = {}) override;
    void AcceptAgreement() override;
    void RejectAgreement() override;

private:
    void SaveAnswer(bool isAccepted);
    Engine::Task<> CheckStatusAsync();
    Engine::Task<> ReportAnswerAsync();
    void PublishUserId(std::int64_t id);

    Engine::Signal<const std::string&> userIdRecieved;
    Engine::Ref<PersistentData::NativeGdprPersistentDataProvider> provider;
    bool isAgreementAccepted = false;  // for this run, whatever the server replies meanwhile
};

}  // namespace Orvex::Gdpr::Native
