#include "services/adapters/FirebaseAdapter.h"

#include "engine/values/Format.h"
#include "services/sdk/Firebase.h"

namespace Orvex::Adapters::Firebase {

Engine::Task<> FirebaseAdapter::InitializeAsync(Engine::CancellationToken) {
    return Initialize("FirebaseAdapter", &ResolveAsync);
}

Engine::Task<> FirebaseAdapter::ResolveAsync() {
    const auto status = co_await Sdk::Firebase::Instance().CheckAndFixDependenciesAsync();
    if (status == Sdk::DependencyStatus::Available) co_return;
    throw Core::InitializationFailedException(
        Engine::Format("FirebaseAdapter: Could not resolve all Firebase dependencies, Status={0}", status));
}

}  // namespace Orvex::Adapters::Firebase
