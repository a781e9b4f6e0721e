#include "game/app/installers/GdprInstaller.h"

#include "engine/tasks/Waits.h"
#include "framework/core/Trace.h"
#include "framework/forms/FormManager.h"
#include "framework/kernel/KernelApplication.h"
#include "game/app/installers/ConsentScreen.h"
#include "services/consent/AuthorizationService.h"
#include "services/consent/CoppaService.h"
#include "services/consent/GdprService.h"
#include "services/consent/NativeGdprPlatform.h"
#include "services/consent/NuvraCoppaPlatform.h"
#include "services/sdk/Nuvra.h"

namespace Contexts::Kernel::Installers {

using Orvex::Authorization::AuthorizationService;
using Orvex::Gdpr::GdprService;

Engine::Task<> GdprInstaller::InstallAsync() {
    const auto ageGate = Orvex::Coppa::CoppaService::Singleton();
    co_await ageGate->InitializeAsync<Orvex::Coppa::Nuvra::NuvraCoppaPlatform>();
    co_await ageGate->ShowFlowIfNeededAsync();
    const auto consent = GdprService::Singleton();
    co_await consent->InitializeAsync<Orvex::Gdpr::Native::NativeGdprPlatform>();
    if (co_await consent->ShouldShowAgreementAsync()) co_await AskForConsentAsync();
    SetUserIdAsync().Forget();
}

Engine::Task<> GdprInstaller::AskForConsentAsync() {
    const auto screen = Orvex::FormManagement::FormManager::Singleton()->FindScreen<Screens::IConsent>();
    const auto form = screen.As<Orvex::FormManagement::Form>();
    const auto loader = Orvex::Kernel::KernelApplication::Singleton()->KernelLoader();
    screen->TermsClicked.Subscribe(&GdprService::OpenTerms);
    screen->PrivacyClicked.Subscribe(&GdprService::OpenPrivacy);
    loader->HideAsync().Forget();
    form->Open();
    co_await Engine::Next(screen->PlayButtonClicked);
    loader->ShowAsync().Forget();
    form->Close();
    GdprService::Singleton()->AcceptAgreement();
}

Engine::Task<> GdprInstaller::SetUserIdAsync() {
    const auto authorization = AuthorizationService::Singleton();
    co_await authorization->WaitForUserIdAsync();
    Orvex::Core::Logging::Trace::Debug("GdprInstaller", "SetUserId: " + authorization->UserId());
    Sdk::Nuvra::Instance().SetUserId(authorization->UserId());
}

}  // namespace Contexts::Kernel::Installers
