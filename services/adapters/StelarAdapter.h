#pragma once

#include "framework/core/InitializableInstance.h"
#include "services/adapters/IAdapter.h"

namespace Orvex::Adapters::Stelar {

class StelarAdapter final : public Core::InitializableInstance, public IAdapter {
public:
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) override;

private:
    static Engine::Task<> StartServicesAsync();
};

}  // namespace Orvex::Adapters::Stelar
