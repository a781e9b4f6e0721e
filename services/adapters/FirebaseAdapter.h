#pragma once

#include "framework/core/InitializableInstance.h"
#include "services/adapters/IAdapter.h"

namespace Orvex::Adapters::Firebase {

class FirebaseAdapter final : public Core::InitializableInstance, public IAdapter {
public:
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) override;

private:
    static Engine::Task<> ResolveAsync();
};

}  // namespace Orvex::Adapters::Firebase
