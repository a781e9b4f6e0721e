#include "game/app/installers/ServicesInstaller.h"

#include "engine/scene/Scene.h"
#include "engine/tasks/Waits.h"
#include "framework/kernel/KernelApplication.h"
#include "framework/tutorials/TutorialManager.h"
#include "services/adapters/FirebaseAdapter.h"
#include "services/adapters/NuvraAdapter.h"
#include "services/adapters/StelarAdapter.h"
#include "services/ads/AdvertisementService.h"
#include "services/ads/IronSourceAdvertisement.h"
#include "services/analytics/AnalyticsService.h"
#include "services/analytics/FirebaseAnalytics.h"
#include "services/analytics/NuvraAppsFlyerAnalytics.h"
#include "services/analytics/StelarAnalytics.h"
#include "services/bank/BankService.h"
#include "services/purchasing/PurchasingService.h"
#include "services/purchasing/StelarPurchasing.h"

namespace Contexts::Kernel::Installers {
namespace {

using Orvex::Kernel::KernelApplication;

/// Starts an adapter and its analytics platform. The platform waits for the adapter and keeps events until then, so
/// that none from the start is lost.
template <class Adapter, class Platform>
void StartAnalytics() {
    Orvex::Adapters::AdaptersService::Singleton()->InitializeAdapterAsync<Adapter>().Forget();
    Orvex::Analytics::AnalyticsService::Singleton()->InitializePlatformAsync<Platform>().Forget();
}

/// Purchases are delivered only in the lobby: while the game starts nothing could receive them, and a rewards window
/// must not open over a duel.
Engine::Task<> WaitForLobbyAsync() {
    return Engine::Until([] {
        const auto context = KernelApplication::CurrentContext();
        return context && context->GetGameObject().GetScene()->Name() == "Lobby" &&
               !KernelApplication::Singleton()->ContextLoader()->GetGameObject().IsActive();
    });
}

/// Opens the shop as soon as purchases work, whether or not videos are available.
Engine::Task<> InstallBankAsync() {
    const auto purchasing = Orvex::Purchasing::PurchasingService::Singleton();
    purchasing->SetWaitBeforeDelivery(&WaitForLobbyAsync);
    co_await purchasing->InitializeAsync<Orvex::Purchasing::Stelar::StelarPurchasing>();
    co_await Orvex::Bank::BankService::Singleton()->InitializeAsync();
}

}  // namespace

Engine::Task<> ServicesInstaller::InstallAsync() {
    using namespace Orvex;
    co_await TutorialSystem::TutorialManager::Singleton()->InitializeAsync();
    StartAnalytics<Adapters::Firebase::FirebaseAdapter, Analytics::Firebase::FirebaseAnalytics>();
    StartAnalytics<Adapters::Nuvra::NuvraAdapter, Analytics::Nuvra::AppsFlyer::NuvraAppsFlyerAnalytics>();
    StartAnalytics<Adapters::Stelar::StelarAdapter, Analytics::Stelar::StelarAnalytics>();
    Advertisement::AdvertisementService::Singleton()
        ->InitializeAsync<Advertisement::IronSourcePlatform::IronSourceAdvertisement>()
        .Forget();
    bankEventHandler = Engine::Make<Controllers::BankEventHandler>();
    bankEventHandler->Subscribe();
    InstallBankAsync().Forget();
}

}  // namespace Contexts::Kernel::Installers
