#pragma once

#include "framework/core/IInitializableInstance.h"

namespace Orvex::Coppa {

/// A provider of the age gate.
class ICoppaPlatform : public virtual Core::IInitializableInstance {
public:
    virtual Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) = 0;
    virtual Engine::Task<> ShowFlowIfNeededAsync(Engine::CancellationToken token = {}) = 0;
};

}  // namespace Orvex::Coppa
