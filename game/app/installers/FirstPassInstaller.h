#pragma once

#include "framework/kernel/IInstaller.h"

#include <boost/describe/class.hpp>

namespace Contexts::Kernel::Installers {

/// The first step of the kernel's start: assets, saved records and sound, on which all others rely.
class FirstPassInstaller final : public Orvex::Kernel::InstallerBehaviour {
public:
    Engine::Task<> InstallAsync() override;

private:
    BOOST_DESCRIBE_CLASS(FirstPassInstaller, (Engine::Component), (), (), ())
};

}  // namespace Contexts::Kernel::Installers
