#include "game/app/installers/ServicesInstaller.h"

#include "services/adapters/FirebaseAdapter.h"
#include "services/adapters/NuvraAdapter.h"
#include "services/adapters/StelarAdapter.h"
#include "services/ads/AdvertisementService.h"
#include "services/ads/IronSourceAdvertisement.h"
#include "services/analytics/AnalyticsService.h"
#include "services/analytics/FirebaseAnalytics.h"
#include "services/analytics/NuvraAppsFlyerAnalytics.h"
#include "services/analytics/StelarAnalytics.h"

namespace Contexts::Kernel::Installers {
namespace {

/// The platform waits for its adapter, and what it is told meanwhile waits with it: no step of the start is missed.
template <class Adapter, class Platform>
void StartFamily() {
    Orvex::Adapters::AdaptersService::Singleton()->InitializeAdapterAsync<Adapter>().Forget();
    Orvex::Analytics::AnalyticsService::Singleton()->InitializePlatformAsync<Platform>().Forget();
}

}  // namespace

Engine::Task<> ServicesInstaller::InstallAsync() {
    using namespace Orvex;
    StartFamily<Adapters::Firebase::FirebaseAdapter, Analytics::Firebase::FirebaseAnalytics>();
    StartFamily<Adapters::Nuvra::NuvraAdapter, Analytics::Nuvra::AppsFlyer::NuvraAppsFlyerAnalytics>();
    StartFamily<Adapters::Stelar::StelarAdapter, Analytics::Stelar::StelarAnalytics>();
    Advertisement::AdvertisementService::Singleton()
        ->InitializeAsync<Advertisement::IronSourcePlatform::IronSourceAdvertisement>()
        .Forget();
    return {};
}

}  // namespace Contexts::Kernel::Installers
