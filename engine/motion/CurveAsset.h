#pragma once

#include "engine/assets/Asset.h"
#include "engine/motion/Curve.h"

#include <boost/describe.hpp>

namespace Engine {

/// A curve in a file of its own, for those that share it.
class CurveAsset final : public Asset, public Curve {
    BOOST_DESCRIBE_CLASS(CurveAsset, (Asset, Curve), (), (), ())
};

}  // namespace Engine
