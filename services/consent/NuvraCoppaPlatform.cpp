#include "services/consent/NuvraCoppaPlatform.h"

#include "engine/tasks/Waits.h"
#include "framework/core/Trace.h"
#include "services/adapters/NuvraAdapter.h"
#include "services/sdk/NuvraCOPPA.h"

namespace Orvex::Coppa::Nuvra {

namespace Trace = Core::Logging::Trace;

namespace {
constexpr std::string_view Tag = "NuvraCoppaPlatform";
}  // namespace

Engine::Task<> NuvraCoppaPlatform::InitializeAsync(Engine::CancellationToken) {
    return Initialize(std::string(Tag), [] {
        const auto settings = Adapters::Nuvra::NuvraAdapterSettings::Singleton();
        Sdk::NuvraCOPPA::Instance().Setup(
            settings->AppId(), settings->AppSecret(), {.DisableAccessForUnderagedUsers = true});
        return Engine::Task<>();
    });
}

Engine::Task<> NuvraCoppaPlatform::ShowFlowIfNeededAsync(Engine::CancellationToken token) {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    constexpr int MaxAttempts = 5;
    for (int attempt = 0; attempt < MaxAttempts; ++attempt) {
        if (token.IsCancelled() || co_await ShowCoppaAsyncInternal()) co_return;
        co_await Engine::NextFrame();
    }
    Trace::Fatal(Tag, "The age gate has failed too often; the game goes on without it.");
}

Engine::Task<bool> NuvraCoppaPlatform::ShowCoppaAsyncInternal() {
    const auto outcome = co_await Sdk::NuvraCOPPA::Instance().ShowCOPPAFlowIfNeededAsync();
    if (outcome.error.empty()) {
        Trace::Debug(Tag, "COPPA finished with result - " + outcome.result);
    } else {
        Trace::Fatal(Tag, "Failed to show COPPA flow with error - " + outcome.error);
    }
    co_return outcome.error.empty();
}

}  // namespace Orvex::Coppa::Nuvra
