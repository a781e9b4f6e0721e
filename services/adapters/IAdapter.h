#pragma once

#include "framework/core/IInitializableInstance.h"

#include <stdexcept>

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

}  // namespace Orvex::Adapters
