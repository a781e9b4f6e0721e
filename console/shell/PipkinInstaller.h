#pragma once

#include "framework/kernel/IInstaller.h"

#include <boost/describe/class.hpp>

namespace Contexts::Kernel::Installers {

/// Makes the console's home button open the main page. Players don't have this button.
class PipkinInstaller final : public Orvex::Kernel::InstallerBehaviour {
public:
    Engine::Task<> InstallAsync() override;

private:
    BOOST_DESCRIBE_CLASS(PipkinInstaller, (Engine::Component), (), (), ())
};

}  // namespace Contexts::Kernel::Installers
