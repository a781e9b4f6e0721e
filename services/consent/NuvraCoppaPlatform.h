#pragma once

#include "framework/core/InitializableInstance.h"
#include "services/consent/ICoppaPlatform.h"

namespace Orvex::Coppa::Nuvra {

/// The publisher's age gate, which decides by itself whether to show anything.
class NuvraCoppaPlatform final : public Core::InitializableInstance, public ICoppaPlatform {
public:
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) override;
    /// Gives up after a few failures, so as not to hold up the player.
    Engine::Task<> ShowFlowIfNeededAsync(Engine::CancellationToken token = {}) override;

private:
    static Engine::Task<bool> ShowCoppaAsyncInternal();
};

}  // namespace Orvex::Coppa::Nuvra
