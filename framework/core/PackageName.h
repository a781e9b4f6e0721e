#pragma once

#include "framework/core/Trace.h"

#include <algorithm>
#include <string_view>

namespace Orvex::Core::Utilities {

/// The package to which a module of the framework belongs.
struct PackageNameAttribute {
    std::string_view Value;
};

struct Module {
    std::string_view Name;
    PackageNameAttribute Package;
};

inline constexpr Module Modules[] = {
    {"Orvex.Adapters", {"com.orvex.adapters"}},
    {"Orvex.Adapters.Firebase", {"com.orvex.adapters.firebase"}},
    {"Orvex.Adapters.Nuvra", {"com.orvex.adapters.nuvra"}},
    {"Orvex.Adapters.Stelar", {"com.orvex.adapters.stelar"}},
    {"Orvex.Advertisement", {"com.orvex.advertisement"}},
    {"Orvex.Advertisement.IronSourcePlatform", {"com.orvex.advertisement.ironsource"}},
    {"Orvex.Advertisement.MockPlatform", {"com.orvex.advertisement"}},
    {"Orvex.Analytics", {"com.orvex.analytics"}},
    {"Orvex.Analytics.Firebase", {"com.orvex.analytics.firebase"}},
    {"Orvex.Analytics.Nuvra.AppsFlyer", {"com.orvex.analytics.nuvra.appsflyer"}},
    {"Orvex.Analytics.Stelar", {"com.orvex.analytics.stelar"}},
    {"Orvex.AssetManagement", {"com.orvex.assetmanagement"}},
    {"Orvex.Authorization", {"com.orvex.authorization"}},
    {"Orvex.Coppa", {"com.orvex.coppa"}},
    {"Orvex.Coppa.Nuvra", {"com.orvex.coppa.nuvra"}},
    {"Orvex.Core", {"com.orvex.core"}},
    {"Orvex.Dashboard", {"com.orvex.dashboard"}},
    {"Orvex.EventRouting", {"com.orvex.eventrouting"}},
    {"Orvex.FormManagement", {"com.orvex.formmanagement"}},
    {"Orvex.Gdpr", {"com.orvex.gdpr"}},
    {"Orvex.Gdpr.Native", {"com.orvex.gdpr"}},
    {"Orvex.Grimcase", {"com.orvex.grimcase"}},
    {"Orvex.HorlanLoop", {"com.orvex.horlanloop"}},
    {"Orvex.IdentityManagement", {"com.orvex.identitymanagement"}},
    {"Orvex.Kernel", {"com.orvex.kernel"}},
    {"Orvex.Localization", {"com.orvex.localization"}},
    {"Orvex.MelodaneSystem", {"com.orvex.melodanesystem"}},
    {"Orvex.Notifications", {"com.orvex.notifications"}},
    {"Orvex.Notifications.Nuvra", {"com.orvex.notifications.nuvra"}},
    {"Orvex.Outline", {"com.orvex.outline"}},
    {"Orvex.PersistentData", {"com.orvex.persistentdata"}},
    {"Orvex.PipkinConsole", {"com.orvex.pipkinconsole"}},
    {"Orvex.Purchasing", {"com.orvex.purchasing"}},
    {"Orvex.Purchasing.Stelar", {"com.orvex.purchasing.stelar"}},
    {"Orvex.TutorialSystem", {"com.orvex.tutorialsystem"}},
    {"Orvex.Wallet", {"com.orvex.wallet"}},
};

namespace AssemblyUtility {

/// Returns null for an unknown module.
constexpr const PackageNameAttribute* TryGetAssemblyCustomAttribute(std::string_view module) {
    const auto* found = std::ranges::find(Modules, module, &Module::Name);
    return found != std::ranges::end(Modules) ? &found->Package : nullptr;
}

/// Same, but logs an error for an unknown module.
inline const PackageNameAttribute* GetAssemblyCustomAttribute(std::string_view module) {
    const auto* found = TryGetAssemblyCustomAttribute(module);
    if (!found) {
        Logging::Trace::Fatal(
            "AssemblyUtility", Engine::Format("Attribute PackageNameAttribute not found in assembly {0}", module));
    }
    return found;
}

}  // namespace AssemblyUtility

static_assert(AssemblyUtility::TryGetAssemblyCustomAttribute("Orvex.Core")->Value == "com.orvex.core");

}  // namespace Orvex::Core::Utilities
