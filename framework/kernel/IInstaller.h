#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

namespace Orvex::Kernel {

/// One step of the kernel's or a context's start, and its undoing.
class IInstaller {
public:
    virtual ~IInstaller() = default;
    virtual Engine::Task<> InstallAsync() = 0;
    virtual Engine::Task<> UninstallAsync() = 0;
};

/// Every installer in the kernel's scene and in the scenes of contexts.
class InstallerBehaviour : public Engine::Component, public IInstaller {
public:
    Engine::Task<> UninstallAsync() override { return {}; }
};

}  // namespace Orvex::Kernel
