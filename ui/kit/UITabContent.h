#pragma once

#include "engine/scene/GameObject.h"

#include <boost/describe/class.hpp>

namespace UI {

/// A page that is shown while its tab is selected.
class UITabContent final : public Engine::Component {
public:
    void Show() { GetGameObject().SetActive(true); }
    void Hide() { GetGameObject().SetActive(false); }

    BOOST_DESCRIBE_CLASS(UITabContent, (Engine::Component), (Show, Hide), (), ())
};

}  // namespace UI
