#pragma once

#include "engine/tasks/Task.h"
#include "services/sdk/Outside.h"

#include <string>

namespace Outside {

/// The publisher's age gate. The local one has nothing to show.
class NuvraCOPPA : public Held<NuvraCOPPA> {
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

}  // namespace Outside
