#pragma once

#include "framework/core/IInitializableInstance.h"

#include <stdexcept>
#include <string>

namespace Orvex::Adapters {

/// Starts one provider's services. Everything that uses them waits for its adapter.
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

/// Waits until the adapter is initialised. Throws if it is null or fails.
Engine::Task<> WaitForAdapterAsync(
    std::string tag, std::string adapterName, Engine::Ref<IAdapter> adapter, Engine::CancellationToken token);

}  // namespace Orvex::Adapters
