#pragma once

#include "engine/scene/Component.h"

#include <boost/describe.hpp>

namespace Engine {

/// Clips everything below its object to the object's rectangle, for drawing and for the pointer.
class Clip final : public Component {
public:
    BOOST_DESCRIBE_CLASS(Clip, (Component), (), (), ())
};

}  // namespace Engine
