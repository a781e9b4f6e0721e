#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

#include <boost/describe/class.hpp>

namespace Orvex::Kernel {

/// The first component to run: loads the kernel's scene and unloads its own.
class EntryPoint final : public Engine::Component {
protected:
    void OnStart() override;

private:
    Engine::Task<> LoadKernelAsync();

    float delay = 0;  // seconds

    BOOST_DESCRIBE_CLASS(EntryPoint, (Engine::Component), (), (), (delay))
};

}  // namespace Orvex::Kernel
