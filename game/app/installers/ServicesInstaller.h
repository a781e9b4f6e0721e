#pragma once

#include "engine/objects/Own.h"
#include "framework/kernel/IInstaller.h"
#include "game/features/bank/BankEventHandler.h"

#include <boost/describe/class.hpp>

namespace Contexts::Kernel::Installers {

/// Initialises the tutorials and starts the third-party services. These finish starting in the background and never
/// delay the game.
class ServicesInstaller final : public Orvex::Kernel::InstallerBehaviour {
public:
    Engine::Task<> InstallAsync() override;

private:
    Engine::Own<Controllers::BankEventHandler> bankEventHandler;

    BOOST_DESCRIBE_CLASS(ServicesInstaller, (Engine::Component), (), (), ())
};

}  // namespace Contexts::Kernel::Installers
