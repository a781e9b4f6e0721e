#pragma once

#include "engine/objects/Ref.h"
#include "framework/kernel/IInstaller.h"
#include "game/app/ControllersLocator.h"

#include <string>

#include <boost/describe/class.hpp>

namespace Contexts::Kernel::Installers {

/// The last step of the kernel's start: loads configurations, services and controllers, then the first context. From
/// then on, passes frames and focus changes to the controllers.
class KernelEntryPoint final : public Orvex::Kernel::InstallerBehaviour {
public:
    Engine::Task<> InstallAsync() override;

protected:
    void OnUpdate() override;
    void OnFocused() override { ForwardFocus(true); }
    void OnFocusLost() override { ForwardFocus(false); }
    void OnDestroyed() override;

private:
    static std::string GetNextScene();
    void ForwardFocus(bool isFocused);

    Engine::Ref<::Controllers::ControllersLocator> gameControllers;

    BOOST_DESCRIBE_CLASS(KernelEntryPoint, (Engine::Component), (), (), ())
};

}  // namespace Contexts::Kernel::Installers
