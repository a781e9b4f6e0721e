#pragma once

#include "framework/kernel/IInstaller.h"

#include <boost/describe/class.hpp>

namespace Contexts::Kernel::Installers {

/// Brings the other makers' services up. They go on starting while the game does; none of them can hold it up.
class ServicesInstaller final : public Orvex::Kernel::InstallerBehaviour {
public:
    Engine::Task<> InstallAsync() override;

private:
    BOOST_DESCRIBE_CLASS(ServicesInstaller, (Engine::Component), (), (), ())
};

}  // namespace Contexts::Kernel::Installers
