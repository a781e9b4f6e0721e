#pragma once

#include "framework/core/InitializableInstance.h"
#include "services/consent/ICoppaPlatform.h"

namespace Orvex::Coppa::Nuvra {

/// The publisher's age gate decides by itself whether it has anything to show.
class NuvraCoppaPlatform final : public Core::InitializableInstance, public ICoppaPlatform {
public:
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) override;
    /// One that keeps failing holds nobody up for long.
    Engine::Task<> ShowFlowIfNeededAsync(Engine::CancellationToken token = {}) override;

private:
    static Engine::Task<bool> ShowCoppaAsyncInternal();
};

}  // namespace Orvex::Coppa::Nuvra
