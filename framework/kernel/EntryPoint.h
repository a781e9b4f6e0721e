#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

#include <boost/describe/class.hpp>

namespace Orvex::Kernel {

/// The first thing that lives: brings up the kernel's scene and leaves.
class EntryPoint final : public Engine::Component {
protected:
    void OnStart() override;

private:
    Engine::Task<> LoadKernelAsync();

    float delay = 0;  // seconds

    BOOST_DESCRIBE_CLASS(EntryPoint, (Engine::Component), (), (), (delay))
};

}  // namespace Orvex::Kernel
