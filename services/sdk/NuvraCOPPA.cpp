/*
 * Answers each request for the age gate with "NotNeeded" and no error, whatever Setup was given.
 */
#include "services/sdk/NuvraCOPPA.h"

#include "engine/tasks/Waits.h"

namespace Sdk {
namespace {

class LocalNuvraCOPPA final : public NuvraCOPPA {
public:
    void Setup(const std::string&, const std::string&, const Parameters&) override {}
    Engine::Task<ShowResult> ShowCOPPAFlowIfNeededAsync() override { return AnswerAsync(); }

private:
    static Engine::Task<ShowResult> AnswerAsync() {
        // The answer comes a frame later, so callers have to cope with waiting here too.
        co_await Engine::NextFrame();
        co_return ShowResult{.result = "NotNeeded", .error = {}};
    }
};

}  // namespace

std::unique_ptr<NuvraCOPPA> NuvraCOPPA::MakeLocal() { return std::make_unique<LocalNuvraCOPPA>(); }

}  // namespace Sdk
