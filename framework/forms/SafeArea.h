#pragma once

#include "engine/scene/Component.h"

#include <boost/describe/class.hpp>

namespace Orvex::FormManagement {

/// Keeps a form or a layer clear of notches and rounded corners. Its parent has to fill the screen.
class SafeArea final : public Engine::Component {
protected:
    void OnCreated() override;

private:
    void Fit();

    BOOST_DESCRIBE_CLASS(SafeArea, (Engine::Component), (), (), ())
};

}  // namespace Orvex::FormManagement
