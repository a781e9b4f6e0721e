#include "ui/battle/UIAbilitiesPanel.h"

namespace UI {

glm::vec3 UIAbilitiesPanel::IconPositionByID(std::string_view) const { return {}; }

}  // namespace UI
