#pragma once

#include "engine/scene/Component.h"

#include <boost/describe.hpp>

namespace Engine {

/// Shows what is below its object only inside of its rectangle. The pointer meets nothing beyond it either.
class Clip final : public Component {
public:
    BOOST_DESCRIBE_CLASS(Clip, (Component), (), (), ())
};

}  // namespace Engine
