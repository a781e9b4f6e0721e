#pragma once

#include "tutorials/actions/TutorialScreenAction.h"

namespace Tutorials::Game {

/// Cuts a hole into the darkness around some objects and lets the pointer through. The hole stays until `ClearAllHoles`
/// and doesn't follow the objects: wait for `FormOpenedEvent` before showing one on a form.
class ShowHole : public Orvex::TutorialSystem::TutorialAction {
public:
    void CreateHole();
    void ClearHole();

protected:
    void Enter() override;
    void Validate() override;

    std::vector<Orvex::IdentityManagement::IdentityKey> identites;

private:
    Engine::Rect AddInteractableArea(glm::vec2 center, glm::vec2 areaSize);

    bool animated = true;
    glm::vec4 frameColor{0};
    HoleConfigurator::HoleViewType view = HoleConfigurator::HoleViewType::Rectangle;
    // Each replaces the value computed from the objects if its `override` flag is set, and is added to it otherwise.
    bool overridePosition = false;
    glm::vec2 position{0};
    bool overrideSize = false;
    glm::vec2 size{0};
    HoleConfigurator::InteractableAreaShape interactableAreaShape = HoleConfigurator::InteractableAreaShape::Rectangle;
    glm::vec2 interactableAreaScale{1};
    glm::vec2 interactableAreaOffs{0};

    Engine::Ref<TutorialScreen> tutorialScreen;
    Engine::Ref<TutorHoleView> currentHoleView;
    Engine::Rect interactableAreaRect;

    BOOST_DESCRIBE_CLASS(
        ShowHole, (TutorialAction), (), (identites),
        (animated, frameColor, view, overridePosition, position, overrideSize, size, interactableAreaShape,
         interactableAreaScale, interactableAreaOffs))
};

/// Cuts the hole around the cell on which the next announced stack will fall.
class ShowHoleOnGridSpawn final : public ShowHole {
    void Enter() override;

    BOOST_DESCRIBE_CLASS(ShowHoleOnGridSpawn, (ShowHole), (), (), ())
};

/// Cuts the hole around the card of the first spell that can be upgraded.
class ShowHoleOnCardToRaise final : public ShowHole {
    void Enter() override;
    void Validate() override;
    void ScrollToCard() const;

    BOOST_DESCRIBE_CLASS(ShowHoleOnCardToRaise, (ShowHole), (), (), ())
};

class ClearAllHoles final : public TutorialScreenAction {
    void Enter() override;

    BOOST_DESCRIBE_CLASS(ClearAllHoles, (TutorialScreenAction), (), (), ())
};

}  // namespace Tutorials::Game
