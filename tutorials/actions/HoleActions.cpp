#include "tutorials/actions/HoleActions.h"

#include "engine/canvas/ScrollView.h"
#include "framework/identity/IdentityExtensions.h"
#include "tutorials/actions/PointerActions.h"

#include <numbers>
#include <stdexcept>

namespace Tutorials::Game {

void ShowHole::Enter() {
    currentHoleView = {};
    interactableAreaRect = {};
    tutorialScreen = Orvex::IdentityManagement::TryGetIdentity<TutorialScreen>(
        *Orvex::IdentityManagement::IdentityManager::Singleton(), TutorialScreen::TutorialScreenRootKey());
    if (tutorialScreen) CreateHole();
    Finish();
}

void ShowHole::CreateHole() {
    glm::vec2 center(0);
    glm::vec2 holeSize(0);
    HoleConfigurator::CalculatePositionAndSize(*tutorialScreen, identites, center, holeSize);
    center = overridePosition ? position : center + position;
    holeSize = overrideSize ? size : holeSize + size;
    currentHoleView = tutorialScreen->AddVisibleHole(center, holeSize, animated, view, frameColor);
    const bool isInteractable = interactableAreaShape != HoleConfigurator::InteractableAreaShape::None &&
                                (overrideSize || holeSize != glm::vec2(0));
    if (isInteractable) interactableAreaRect = AddInteractableArea(center, holeSize);
}

Engine::Rect ShowHole::AddInteractableArea(glm::vec2 center, glm::vec2 areaSize) {
    using enum HoleConfigurator::InteractableAreaShape;
    const auto areaCenter = center + interactableAreaOffs;
    const auto scaledSize = areaSize * interactableAreaScale;
    switch (interactableAreaShape) {
        case Ellipse:
            return tutorialScreen->AddInteractableEllipse(areaCenter, scaledSize);
        case Rectangle:
        case RectOutsideEllipse:
        case RectOutsideRectangle:
            return tutorialScreen->AddInteractableRect(areaCenter, scaledSize);
        case RectInsideEllipse:
        case RectInsideRectangle:
            return tutorialScreen->AddInteractableRect(areaCenter, scaledSize / std::numbers::sqrt2_v<float>);
        case None:
            break;
    }
    throw std::logic_error(
        "Non supported InteractableAreaShape " + std::to_string(static_cast<int>(interactableAreaShape)));
}

void ShowHole::ClearHole() {
    if (currentHoleView) tutorialScreen->ClearHole(currentHoleView, interactableAreaRect);
}

void ShowHole::Validate() {
    if (!currentHoleView) return;
    ClearHole();
    CreateHole();
}

void ShowHoleOnGridSpawn::Enter() {
    auto key = FindSpawnCell(*this);
    if (key.IsInvalid()) return Finish();
    identites = {std::move(key)};
    ShowHole::Enter();
}

void ShowHoleOnCardToRaise::Enter() {
    identites = {FindFirstUpgradableCard(*this)};
    ScrollToCard();
    ShowHole::Enter();
}

void ShowHoleOnCardToRaise::Validate() {
    ScrollToCard();
    ShowHole::Validate();
}

/// The player can't scroll during a tutorial, and with many new cards this one may be out of sight.
void ShowHoleOnCardToRaise::ScrollToCard() const {
    const auto card = Orvex::IdentityManagement::IdentityManager::Singleton()->TryGetIdentity(identites.front());
    const auto scrollView = card ? card->GetGameObject().GetComponentInParent<Engine::ScrollView>() : nullptr;
    if (!scrollView) return;
    const auto& viewport = scrollView->Viewport();
    const float cardY = viewport.InverseTransformPoint(card->GetTransform().Position()).y;
    auto& content = scrollView->Content();
    content.SetAnchoredPosition(content.AnchoredPosition() + glm::vec2(0, viewport.LocalRect().Center().y - cardY));
    scrollView->SetNormalizedPosition(scrollView->NormalizedPosition());  // clamps to the ends of the list
}

void ClearAllHoles::Enter() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    screen->ClearAllHoles();
    Finish();
}

}  // namespace Tutorials::Game
