#pragma once

#include "engine/canvas/Button.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Sequence.h"
#include "engine/values/OrderedMap.h"
#include "game/shared/AttributeTexts.h"
#include "ui/deck/UICardFragmentsProgress.h"
#include "ui/deck/UICardIcon.h"
#include "ui/kit/UIUpgradeableParamPanel.h"
#include "ui/kit/forms/ListeningForm.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace UI::Forms {

/// Base class of the windows that show one card: its values at the current grade, what the next grade changes, and the
/// upgrade button. An upgrade is animated in the open window. Without `showUpgrade` the window is read-only.
class AItemUpgradeFormBase : public ListeningForm {
protected:
    /// One of the item's values: its panel, and a function that fills the panel with the values of `curGrade` and
    /// `nextGrade`.
    struct Attribute {
        Engine::Ref<UIUpgradeableParamPanel> Panel;
        std::function<void()> Show;
    };

    virtual std::string CardId() const = 0;
    virtual bool IsSpell() const { return false; }
    /// The colour of the upgrade's effect. Empty for the default effect.
    virtual std::string GetImpaction() const = 0;
    /// Shows title, description and colours.
    virtual void SetupHead() = 0;
    /// In the order in which an upgrade animates them.
    virtual std::vector<Attribute> Attributes() = 0;

    void Show(int curGrade, int nextGrade, float mightMul, bool showUpgrade);
    void FormOpening() override;
    void FormClosing() override;

    void SetTexts(std::string title, std::string description);
    /// Shows the item's colours; an empty list hides the panel.
    void SetElements(const std::vector<std::string>& elements);
    using AttrShowMode = Configs::Abilities::AttrShowMode;
    /// Shows how the next grade changes a value, and highlights a gain.
    void SetDifference(UIUpgradeableParamPanel& panel, float diff, AttrShowMode mode, bool isGain) const;
    /// Returns an attribute that is a plain number. Its panel is hidden if the value has no effect at either grade.
    Attribute MakeNumberAttribute(
        const Engine::Ref<UIUpgradeableParamPanel>& panel, float cur, float next, AttrShowMode mode);

    int curGrade = 0;
    int nextGrade = 0;
    float mightMul = 1;

private:
    void SetupAll();
    void SetupCard();
    void SetupPanels();
    void SetupButtons();
    void SetupMightBonus();
    void Upgrade();
    void OnGradeChanged();
    Engine::Sequence AnimateCard();
    Engine::Sequence AnimateUpdatePanels();
    Engine::Sequence AnimateMightBonus();

    Engine::Ref<UICardIcon> spellCard;
    Engine::Ref<UICardIcon> equipCard;
    Engine::Ref<UICardFragmentsProgress> fragmentsProgress;
    Engine::Ref<Engine::GameObject> fragmentsRoom;  // below the card
    glm::vec4 normalPanel{1};
    glm::vec4 upgradedPanel{1};
    Engine::Ref<Engine::GameObject> buttonsPanel;
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Button> blackoutButton;
    Engine::Ref<Engine::Button> selectButton;
    Engine::Ref<Engine::Button> upgradeButton;
    Engine::Ref<Engine::Text> upgradeButtonLabel;
    Engine::Ref<Engine::Text> upgradePriceLabel;
    Engine::Ref<Engine::Text> titleLabel;
    Engine::Ref<Engine::Text> descriptionLabel;
    Engine::Ref<Engine::GameObject> mightBonusPanel;
    Engine::Ref<Engine::Text> mightBonusLabel;
    Engine::Ref<Engine::Image> mightBonusGlow;
    Engine::OrderedMap<std::string, Engine::Ref<Engine::ParticleSystem>> cardEffects;
    Engine::Ref<Engine::ParticleSystem> defaultEffect;
    Engine::Ref<Engine::Transform> CardTransformRoot;
    Engine::Ref<UIParamPanel> elementPanel;

    bool showUpgrade = false;
    Engine::Sequence upgradeTween;

    BOOST_DESCRIBE_CLASS(
        AItemUpgradeFormBase, (ListeningForm), (), (),
        (spellCard, equipCard, fragmentsProgress, fragmentsRoom, normalPanel, upgradedPanel, buttonsPanel, closeButton,
         blackoutButton, selectButton, upgradeButton, upgradeButtonLabel, upgradePriceLabel, titleLabel,
         descriptionLabel, mightBonusPanel, mightBonusLabel, mightBonusGlow, cardEffects, defaultEffect,
         CardTransformRoot, elementPanel))
};

template <class TItem>
class AItemUpgradeForm : public AItemUpgradeFormBase {
public:
    /// The window compares `curGrade` with `nextGrade`. Pass the same grade twice if there is nothing to gain.
    void OpenWithArg(Engine::Ref<const TItem> newItem, int curGrade, int nextGrade, float mightMul, bool showUpgrade) {
        item = newItem;
        Show(curGrade, nextGrade, mightMul, showUpgrade);
    }

protected:
    std::string CardId() const override { return item->Id(); }

    Engine::Ref<const TItem> item;

    BOOST_DESCRIBE_CLASS(AItemUpgradeForm, (AItemUpgradeFormBase), (), (), ())
};

}  // namespace UI::Forms
