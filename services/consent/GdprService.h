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

/// Where the terms of use and the privacy policy are: web addresses, or pages that ship with the game, by their places
/// below "Resources/".
class GdprSettings final : public Core::PackageSettings<GdprSettings> {
public:
    const std::string& TermsUrl() const { return termsUrl; }
    const std::string& PrivacyUrl() const { return privacyUrl; }

private:
    std::string termsUrl;
    std::string privacyUrl;

    BOOST_DESCRIBE_CLASS(GdprSettings, (Engine::Asset), (), (), (termsUrl, privacyUrl))
};

/// Whether the player has agreed to how the game treats their data. All but that question throws before the start.
class GdprService final : public Core::InitializableInstance, public Core::SingletonOf<GdprService> {
public:
    template <std::derived_from<IGdprPlatform> T>
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) {
        return Initialize("GdprService", [this, token] {
            platform = platforms.Add<T, Core::InitializationFailedException>("GdprService", "Platform");
            HearOfUserId();
            return platform->InitializeAsync(token);
        });
    }

    bool IsAgreementAccepted() const { return platform && platform->IsAgreementAccepted(); }
    Engine::Task<bool> ShouldShowAgreementAsync(Engine::CancellationToken token = {});
    void AcceptAgreement();
    void RejectAgreement();
    /// Ends as well when the token is cancelled.
    Engine::Task<> WaitUntilAgreementAcceptedAsync(Engine::CancellationToken token = {});

    // In the system's browser.
    static void OpenTerms();
    static void OpenPrivacy();

private:
    void HearOfUserId();

    TypeRegistry<IGdprPlatform> platforms;
    Engine::Ref<IGdprPlatform> platform;
};

}  // namespace Orvex::Gdpr
