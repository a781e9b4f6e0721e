#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/values/OrderedMap.h"
#include "game/combat/configs/CharacterVariant.h"
#include "ui/kit/forms/ListeningForm.h"

#include <functional>

namespace UI::Forms {

namespace PvE {

/// The portal to one boss. A tap shows the boss even while the portal is closed.
class UIPvELobbyPortalView final : public Engine::Component {
public:
    void SetupView(bool portalActive, bool notifyActive, int keysPrice, std::function<void()> onClick);
    void OnChangeNotificationState(bool isShown) const { notifyObject->SetActive(isShown); }

private:
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::GameObject> notifyObject;
    Engine::Ref<Engine::GameObject> keysPriceObject;
    Engine::Ref<Engine::Text> keysPriceLabel;
    Engine::Ref<Engine::ParticleSystem> target;
    Engine::Ref<Engine::Image> activePortalTarget;
    glm::vec4 intaractableColor{1};
    glm::vec4 nonIntaractableColor{1};

    BOOST_DESCRIBE_CLASS(
        UIPvELobbyPortalView, (Engine::Component), (), (),
        (button, notifyObject, keysPriceObject, keysPriceLabel, target, activePortalTarget, intaractableColor,
         nonIntaractableColor))
};

}  // namespace PvE

/// The lobby's tab with the portals to all bosses.
class LobbyPvEForm final : public ListeningForm {
protected:
    void FormOpening() override;

private:
    void ShowPortals() const;
    static void ShowBoss(Configs::CharacterVariant boss);

    Engine::OrderedMap<Configs::CharacterVariant, Engine::Ref<PvE::UIPvELobbyPortalView>> portals;
    Engine::Ref<Engine::Button> infoButton;
    Engine::Ref<Engine::GameObject> infoButtonFx;  // until the player has read the rules

    BOOST_DESCRIBE_CLASS(LobbyPvEForm, (ListeningForm), (), (), (portals, infoButton, infoButtonFx))
};

}  // namespace UI::Forms
