#pragma once

#include "framework/kernel/IInstaller.h"

#include <boost/describe/class.hpp>

namespace Contexts::Kernel::Installers {

/// Asks new players to accept the terms and the privacy policy, and holds up the start until they have. Must run before
/// anything that could send data about them.
class GdprInstaller final : public Orvex::Kernel::InstallerBehaviour {
public:
    Engine::Task<> InstallAsync() override;

private:
    static Engine::Task<> AskForConsentAsync();
    static Engine::Task<> SetUserIdAsync();

    BOOST_DESCRIBE_CLASS(GdprInstaller, (Engine::Component), (), (), ())
};

}  // namespace Contexts::Kernel::Installers
