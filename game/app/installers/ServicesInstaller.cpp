#include "game/app/installers/ServicesInstaller.h"

#include "services/adapters/FirebaseAdapter.h"
#include "services/adapters/NuvraAdapter.h"
#include "services/adapters/StelarAdapter.h"
#include "services/analytics/AnalyticsService.h"
#include "services/analytics/FirebaseAnalytics.h"
#include "services/analytics/NuvraAppsFlyerAnalytics.h"
#include "services/analytics/StelarAnalytics.h"

namespace Contexts::Kernel::Installers {
namespace {

template <class Adapter, class Platform>
Engine::Task<> InstallFamilyAsync() {
    co_await Orvex::Adapters::AdaptersService::Singleton()->InitializeAdapterAsync<Adapter>();
    co_await Orvex::Analytics::AnalyticsService::Singleton()->InitializePlatformAsync<Platform>();
}

}  // namespace

Engine::Task<> ServicesInstaller::InstallAsync() {
    using namespace Orvex;
    InstallFamilyAsync<Adapters::Firebase::FirebaseAdapter, Analytics::Firebase::FirebaseAnalytics>().Forget();
    InstallFamilyAsync<Adapters::Nuvra::NuvraAdapter, Analytics::Nuvra::AppsFlyer::NuvraAppsFlyerAnalytics>().Forget();
    InstallFamilyAsync<Adapters::Stelar::StelarAdapter, Analytics::Stelar::StelarAnalytics>().Forget();
    return {};
}

}  // namespace Contexts::Kernel::Installers
