#pragma once

#include "framework/kernel/IInstaller.h"

#include <boost/describe/class.hpp>

namespace Contexts::Kernel::Installers {

/// Asks new players to agree to the terms and the privacy policy. It comes before everything that could tell anybody
/// about them, and the start waits for their answer.
class GdprInstaller final : public Orvex::Kernel::InstallerBehaviour {
public:
    Engine::Task<> InstallAsync() override;

private:
    static Engine::Task<> AskAsync();
    static Engine::Task<> SetUserIdAsync();

    BOOST_DESCRIBE_CLASS(GdprInstaller, (Engine::Component), (), (), ())
};

}  // namespace Contexts::Kernel::Installers
