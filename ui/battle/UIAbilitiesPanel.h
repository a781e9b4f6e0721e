#pragma once

#include "engine/scene/Component.h"

#include <string_view>

#include <boost/describe/class.hpp>
#include <glm/vec3.hpp>

namespace UI {

/// One side's spells and its staff: how far they are charged, and when they are cast.
class UIAbilitiesPanel final : public Engine::Component {
public:
    /// Where in the world consumed chips of this colour fly to, to meet the spell that they charge.
    glm::vec3 IconPositionByID(std::string_view chipId) const;

private:
    BOOST_DESCRIBE_CLASS(UIAbilitiesPanel, (Engine::Component), (), (), ())
};

}  // namespace UI
