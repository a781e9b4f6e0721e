#pragma once

#include "engine/scene/Component.h"

#include <string>

#include <boost/describe/class.hpp>

namespace Contexts {

/// A button that leads to another context.
class ContextDoor final : public Engine::Component {
protected:
    void OnStart() override;

private:
    std::string context;

    BOOST_DESCRIBE_CLASS(ContextDoor, (Engine::Component), (), (), (context))
};

}  // namespace Contexts
