#pragma once

#include "engine/scene/Component.h"

#include <boost/describe/class.hpp>

namespace Orvex::FormManagement {

/// Marks a form behind which everything else is dimmed.
class FormBackdrop final : public Engine::Component {
    BOOST_DESCRIBE_CLASS(FormBackdrop, (Engine::Component), (), (), ())
};

}  // namespace Orvex::FormManagement
