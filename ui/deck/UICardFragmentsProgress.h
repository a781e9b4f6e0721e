#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Tween.h"
#include "engine/scene/GameObject.h"
#include "framework/core/CompositeDisposable.h"

#include <string>

namespace UI {

/// A card's level and the fragments collected for the next one. The upgrade sign pulses once they are enough.
class UICardFragmentsProgress final : public Engine::Component {
public:
    void Init(const std::string& cardId);
    const std::string& CardId() const { return cardId; }

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void UpdateView();
    void SetLevelUpSignAnim(bool on);

    Engine::Ref<Engine::Image> progessImage;
    Engine::OptionalRef<Engine::GameObject> lvlUpSign;
    Engine::Ref<Engine::Text> levelLabel;
    Engine::Ref<Engine::Text> progessLabel;

    std::string cardId;
    Orvex::Core::CompositeDisposable disposable;
    Engine::Tween signPulse;

    BOOST_DESCRIBE_CLASS(
        UICardFragmentsProgress, (Engine::Component), (), (), (progessImage, lvlUpSign, levelLabel, progessLabel))
};

}  // namespace UI
