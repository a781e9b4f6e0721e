#pragma once

#include "framework/core/IInitializableInstance.h"

#include <stdexcept>
#include <string>

namespace Orvex::Adapters {

/// Starts one family of another maker's services. All that talks to them waits for it.
class IAdapter : public virtual Core::IInitializableInstance {
public:
    virtual Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) = 0;
};

class AdapterAlreadyRegisteredException : public std::runtime_error {
    using std::runtime_error::runtime_error;
};
class AdapterIsNotRegisteredException : public std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// For those that need it to start. Throws when there is none, or when it fails.
Engine::Task<> WaitForAdapterAsync(
    std::string tag, std::string adapterName, Engine::Ref<IAdapter> adapter, Engine::CancellationToken token);

}  // namespace Orvex::Adapters
