/*
 * Looks up the framework's settings, and makes default ones if the lookup finds nothing or throws
 * a standard exception.
 */
#include "framework/core/CoreSettings.h"

#include "engine/frame/Log.h"
#include "engine/objects/Own.h"

#include <exception>

namespace Orvex::Core {

Engine::Ref<CoreSettings> CoreSettings::FindSingleton() {
    try {
        if (auto found = PackageSettings::FindSingleton()) return found;
        Engine::Log::Error("Resources/Orvex/CoreSettings.asset is missing: the defaults hold");
    } catch (const std::exception& failure) {  // must not escape: `Trace` itself needs these settings
        Engine::Log::Exception(failure);
    }
    // The owner is created with `new` and never deleted, so static destruction at exit doesn't end
    // the defaults.
    static auto& defaults = *new Engine::Own<CoreSettings>;
    defaults = Engine::Make<CoreSettings>();
    return defaults;
}

}  // namespace Orvex::Core
