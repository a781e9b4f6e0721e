#pragma once

#include "framework/core/InitializableInstance.h"
#include "framework/core/PackageSettings.h"
#include "framework/core/SingletonInstance.h"
#include "services/TypeRegistry.h"
#include "services/consent/IGdprPlatform.h"

#include <concepts>
#include <string>

#include <boost/describe/class.hpp>

namespace Orvex::Gdpr {

/// The locations of the terms of use and the privacy policy: web addresses, or paths below "Resources/" of pages that
/// ship with the game.
class GdprSettings final : public Core::PackageSettings<GdprSettings> {
public:
    const std::string& TermsUrl() const { return termsUrl; }
    const std::string& PrivacyUrl() const { return privacyUrl; }

private:
    std::string termsUrl;
    std::string privacyUrl;

    BOOST_DESCRIBE_CLASS(GdprSettings, (Engine::Asset), (), (), (termsUrl, privacyUrl))
};

/// Manages the player's consent to how the game treats their data. Asking for, accepting and rejecting the agreement
/// throw until the service is initialised.
class GdprService final : public Core::InitializableInstance, public Core::SingletonOf<GdprService> {
public:
    template <std::derived_from<IGdprPlatform> T>
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) {
        return Initialize("GdprService", [this, token] {
            platform = platforms.Add<T, Core::InitializationFailedException>("GdprService", "Platform");
            SubscribeToUserId();
            return platform->InitializeAsync(token);
        });
    }

    bool IsAgreementAccepted() const { return platform && platform->IsAgreementAccepted(); }
    Engine::Task<bool> ShouldShowAgreementAsync(Engine::CancellationToken token = {});
    void AcceptAgreement();
    void RejectAgreement();
    /// If the token is cancelled, the task also ends normally.
    Engine::Task<> WaitUntilAgreementAcceptedAsync(Engine::CancellationToken token = {});

    // These open the system's browser.
    static void OpenTerms();
    static void OpenPrivacy();

private:
    void SubscribeToUserId();

    TypeRegistry<IGdprPlatform> platforms;
    Engine::Ref<IGdprPlatform> platform;
};

}  // namespace Orvex::Gdpr
