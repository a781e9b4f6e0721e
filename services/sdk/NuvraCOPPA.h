#pragma once

#include "engine/tasks/Task.h"
#include "services/sdk/ReplaceableInstance.h"

#include <string>

namespace Sdk {

/// The publisher's age gate. The local one has nothing to show.
class NuvraCOPPA : public ReplaceableInstance<NuvraCOPPA> {
public:
    struct Parameters {
        bool DisableAccessForUnderagedUsers = false;
    };
    struct ShowResult {
        std::string result;
        std::string error;  // empty on success
    };

    virtual ~NuvraCOPPA() = default;
    virtual void Setup(const std::string& appId, const std::string& appSecret, const Parameters& parameters) = 0;
    virtual Engine::Task<ShowResult> ShowCOPPAFlowIfNeededAsync() = 0;

    static std::unique_ptr<NuvraCOPPA> MakeLocal();
};

}  // namespace Sdk
