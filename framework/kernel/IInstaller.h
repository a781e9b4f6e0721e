#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

namespace Orvex::Kernel {

/// One step in starting the kernel or a context, and the code that undoes it.
class IInstaller {
public:
    virtual ~IInstaller() = default;
    virtual Engine::Task<> InstallAsync() = 0;
    virtual Engine::Task<> UninstallAsync() = 0;
};

/// Base class of the installers in the kernel's scene and in the scenes of contexts.
class InstallerBehaviour : public Engine::Component, public IInstaller {
public:
    Engine::Task<> UninstallAsync() override { return {}; }
};

}  // namespace Orvex::Kernel
