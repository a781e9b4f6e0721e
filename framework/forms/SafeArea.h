#pragma once

#include "engine/scene/Component.h"

#include <boost/describe/class.hpp>

namespace Orvex::FormManagement {

/// Keeps a form or a layer clear of notches and rounded corners. What is above it has to fill the screen.
class SafeArea final : public Engine::Component {
public:
    void Refresh();

protected:
    void OnCreated() override { Refresh(); }
    void OnUpdate() override { Refresh(); }

private:
    int appliedChange = -1;  // of the screen

    BOOST_DESCRIBE_CLASS(SafeArea, (Engine::Component), (), (), ())
};

}  // namespace Orvex::FormManagement
