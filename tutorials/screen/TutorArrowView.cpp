#include "tutorials/screen/TutorArrowView.h"

#include "engine/scene/GameObject.h"
#include "engine/scene/RectTransform.h"

#include <cmath>

#include <glm/trigonometric.hpp>

namespace Tutorials {

void TutorArrowView::Show(Direction dir) {
    const auto degrees = static_cast<float>(dir);
    GetTransform().SetLocalEulerAngles({0, 0, -degrees});
    const float angle = glm::radians(degrees - 90);
    GetRect().SetAnchoredPosition(GetRect().AnchoredPosition() + glm::vec2(std::sin(angle), std::cos(angle)));
    GetGameObject().SetActive(true);
    animator->SetBool("flip", dir >= Direction::BOTTOM && dir <= Direction::LEFT);
}

void TutorArrowView::Hide() { GetGameObject().SetActive(false); }

}  // namespace Tutorials
