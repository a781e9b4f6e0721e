#pragma once

#include "framework/kernel/IInstaller.h"

#include <boost/describe/class.hpp>

namespace Contexts::Kernel::Installers {

/// The developers' console brings itself up; its place in the kernel's start is kept for what it may need one day.
class PipkinInstaller final : public Orvex::Kernel::InstallerBehaviour {
public:
    Engine::Task<> InstallAsync() override { return {}; }

private:
    BOOST_DESCRIBE_CLASS(PipkinInstaller, (Engine::Component), (), (), ())
};

}  // namespace Contexts::Kernel::Installers
