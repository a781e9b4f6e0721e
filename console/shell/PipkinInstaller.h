#pragma once

#include "framework/kernel/IInstaller.h"

#include <boost/describe/class.hpp>

namespace Contexts::Kernel::Installers {

/// Has the console's home button open the main page. Players have no such button.
class PipkinInstaller final : public Orvex::Kernel::InstallerBehaviour {
public:
    Engine::Task<> InstallAsync() override;

private:
    BOOST_DESCRIBE_CLASS(PipkinInstaller, (Engine::Component), (), (), ())
};

}  // namespace Contexts::Kernel::Installers
