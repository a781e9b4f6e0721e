#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Tween.h"
#include "engine/tasks/Task.h"
#include "framework/core/CompositeDisposable.h"
#include "game/shared/AttributeTexts.h"

#include <string>
#include <vector>

namespace UI {

/// A change in health that rises from the hero and fades.
class UIHealthChangedPanel final : public Engine::Component {
public:
    void Configure(int change);
    /// Destroys the object at the end.
    void Animate();

protected:
    void OnDestroyed() override { Engine::Tween::Kill(this); }

private:
    Engine::Ref<Engine::CanvasGroup> group;
    Engine::Ref<Engine::Text> healthText;
    Engine::Ref<Engine::Image> arrowUp;
    Engine::Ref<Engine::Image> arrowDown;
    glm::vec4 upColor{1};
    glm::vec4 downColor{1};
    glm::vec2 endPos{0};

    BOOST_DESCRIBE_CLASS(
        UIHealthChangedPanel, (Engine::Component), (), (),
        (group, healthText, arrowUp, arrowDown, upColor, downColor, endPos))
};

/// The hero's health, and what hat and cape add to the damage of merges and to the defence against them. Changes are
/// animated; those of an upgrade only once its window is closed, so that the player sees them.
class UIDeckHeroStatsView final : public Engine::Component {
protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    /// The bonus of a hat or cape, on a background in the item's colours.
    struct Bonus {
        Engine::Ref<Engine::GameObject> Root;  ///< hidden if nothing worn gives this bonus
        Engine::Ref<Engine::Text> Count;
        Engine::Ref<Engine::Image> Back;
        Configs::Abilities::AttrShowMode Mode = Configs::Abilities::AttrShowMode::RawPercents;

        float ShownValue = 0;
        Engine::Tween CountTween = {};

        BOOST_DESCRIBE_CLASS(Bonus, (), (Root, Count, Back, Mode), (), ())
    };

    int CalcHealth() const;
    void SetHpView(int health);
    void AnimateHpView(int health);
    void ProcessCurrentHatChanged(bool instant = false);
    void ProcessCurrentCapeChanged(bool instant = false);
    void Show(Bonus& bonus, float value, const std::vector<std::string>& elements, bool instant);
    Engine::Task<> AnimateUpgradeAsync(std::string cardId);

    Engine::Ref<Engine::Text> hpCount;
    Bonus damage;
    Bonus defence;
    Engine::Ref<UIHealthChangedPanel> panel;

    int prevHp = 0;
    Engine::Tween hpTween;
    bool scheduledCardUpgradeAnim = false;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(UIDeckHeroStatsView, (Engine::Component), (), (), (hpCount, damage, defence, panel))
};

}  // namespace UI
