/*
 * Waits for the player's id, then hands it to analytics, advertising and the SDKs, and does so
 * again on each change. Receivers that may start late get a background task each, so a slow one
 * doesn't hold up the others. An analytics platform that registers later gets the id one frame
 * after its registration.
 */
#include "services/consent/AuthorizationBridge.h"

#include "engine/tasks/Waits.h"
#include "framework/core/Trace.h"
#include "services/adapters/AdaptersService.h"
#include "services/adapters/FirebaseAdapter.h"
#include "services/adapters/NuvraAdapter.h"
#include "services/adapters/StelarAdapter.h"
#include "services/ads/AdvertisementService.h"
#include "services/analytics/AnalyticsService.h"
#include "services/consent/AuthorizationService.h"
#include "services/sdk/Firebase.h"
#include "services/sdk/Nuvra.h"
#include "services/sdk/Stelar.h"

#include <string>

namespace Orvex::Authorization {
namespace {

using Adapters::AdaptersService;
using Advertisement::AdvertisementService;
using Analytics::AnalyticsService;

void LogUserId(const std::string& target, const std::string& id) {
    Core::Logging::Trace::Debug("AuthorizationBridge", target + ": " + id);
}

/// Passes the user id to a service as soon as its adapter has started. `target` names the service in the log.
template <class Adapter, class Service>
Engine::Task<> SetUserIdAsync(std::string target, std::string id, void (Service::*setUserId)(const std::string&)) {
    // The adapter service may not exist yet, so its existence is tested before it is asked for the
    // adapter.
    co_await Engine::Until([] {
        return AdaptersService::IsSingletonCreated() && AdaptersService::Singleton()->IsAdapterRegistered<Adapter>();
    });
    const auto adapter = AdaptersService::Singleton()->GetAdapter<Adapter>();
    // A registered adapter may still be starting, and its SDK gets the id only after that.
    if (!adapter->IsInitialized()) co_await Core::WaitInitializationAsync(adapter);
    LogUserId(target, id);
    (Service::Instance().*setUserId)(id);
}

// Takes the id by value, because the task can outlive the string it was called with.
Engine::Task<> SetAdvertisersUserIdAsync(std::string id) {
    co_await Engine::Until(&AdvertisementService::IsSingletonCreated);
    LogUserId("AdvertisementService.SetUserId", id);
    AdvertisementService::Singleton()->SetUserId(id);
}

// Also runs with an empty id, when a rejected agreement clears the saved one.
void SetUserIdEverywhere(const std::string& id) {
    LogUserId("AnalyticsService.SetUserId", id);
    AnalyticsService::Singleton()->SetUserId(id);
    SetAdvertisersUserIdAsync(id).Forget();
    SetUserIdAsync<Adapters::Nuvra::NuvraAdapter>("NuvraUsers.SetUserId", id, &Sdk::Nuvra::SetUserId).Forget();
    SetUserIdAsync<Adapters::Stelar::StelarAdapter>(
        "StelarServices.ExternalUserId", id, &Sdk::Stelar::SetExternalUserId)
        .Forget();
    SetUserIdAsync<Adapters::Firebase::FirebaseAdapter>("Crashlytics.SetUserId", id, &Sdk::Crashlytics::SetUserId)
        .Forget();
}

Engine::Task<> SetPlatformUserIdAsync(Engine::Ref<Analytics::IAnalyticsPlatform> platform) {
    co_await Engine::NextFrame();  // the platform was only just registered, and throws until its start has begun
    // Read after the wait, so the platform gets the id that is current now, not the one at
    // registration.
    platform->SetUserId(AuthorizationService::Singleton()->UserId());
}

Engine::Task<> InstallAsync() {
    co_await Engine::Until(&AuthorizationService::IsSingletonCreated);
    const auto service = AuthorizationService::Singleton();
    co_await service->WaitForUserIdAsync();
    // The first id is passed on directly: its signal has already fired, or never fires if the id
    // was loaded from storage.
    SetUserIdEverywhere(service->UserId());
    service->UserIdChanged().Subscribe(&SetUserIdEverywhere);
    // A returning player's id is known before any analytics platform is registered.
    AnalyticsService::Singleton()->PlatformRegistered().Subscribe(
        [](const auto& platform) { SetPlatformUserIdAsync(platform).Forget(); });
}

}  // namespace

// Returns without waiting for an id; the rest goes on in the background.
void AuthorizationBridge::Install() { InstallAsync().Forget(); }

}  // namespace Orvex::Authorization
