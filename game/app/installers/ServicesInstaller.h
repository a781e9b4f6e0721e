#pragma once

#include "engine/objects/Own.h"
#include "framework/kernel/IInstaller.h"
#include "game/features/bank/BankEventHandler.h"

#include <boost/describe/class.hpp>

namespace Contexts::Kernel::Installers {

/// Arms the tutorials, and brings the other makers' services up. These go on starting while the game does; none of them
/// can hold it up.
class ServicesInstaller final : public Orvex::Kernel::InstallerBehaviour {
public:
    Engine::Task<> InstallAsync() override;

private:
    Engine::Own<Controllers::BankEventHandler> bankEventHandler;

    BOOST_DESCRIBE_CLASS(ServicesInstaller, (Engine::Component), (), (), ())
};

}  // namespace Contexts::Kernel::Installers
