#include "services/adapters/StelarAdapter.h"

#include "engine/values/Format.h"
#include "services/sdk/Stelar.h"

namespace Orvex::Adapters::Stelar {

Engine::Task<> StelarAdapter::InitializeAsync(Engine::CancellationToken) {
    return Initialize("StelarAdapter", &StartServicesAsync);
}

Engine::Task<> StelarAdapter::StartServicesAsync() {
    co_await Sdk::Stelar::Instance().InitializeAsync();
    const auto state = Sdk::Stelar::Instance().State();
    if (state == Sdk::StelarState::Initialized) co_return;
    throw Core::InitializationFailedException(
        Engine::Format("StelarAdapter: Stelar services could not be initialized, State={0}", state));
}

}  // namespace Orvex::Adapters::Stelar
