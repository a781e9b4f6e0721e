#pragma once

#include "game/combat/configs/AbilityData.h"
#include "game/combat/configs/CapeConfig.h"
#include "game/combat/configs/HatConfig.h"
#include "ui/deck/AItemUpgradeForm.h"

namespace UI::Forms {

/// The window of a spell or of a staff's ability.
class AbilityUpgradeForm final : public AItemUpgradeForm<Configs::Abilities::AbilityData> {
public:
    /// Call this before opening, for a rival's spell: the texts then say "you" for the target. Reset on closing.
    void SetIsRivalSpell(bool value) { isRivalSpell = value; }

protected:
    void FormClosing() override;

private:
    bool IsSpell() const override;
    std::string GetImpaction() const override { return item->ImpactionType(); }
    void SetupHead() override;
    std::string Description(const Engine::NamedValues& args) const;
    std::vector<Attribute> Attributes() override;
    void ShowAttribute(
        UIUpgradeableParamPanel& panel, Configs::Abilities::AbilityAttr attr, const Engine::LocalizedString& text);

    Engine::Ref<UIUpgradeableParamPanel> targetPanel;
    Engine::Ref<UIUpgradeableParamPanel> valuePanel;
    Engine::Ref<UIUpgradeableParamPanel> impactPanel;
    Engine::Ref<UIUpgradeableParamPanel> durationPanel;
    Engine::OrderedMap<std::string, Engine::Ref<Engine::Sprite>> valueIcons;  // by the text key of the value's name
    Engine::OrderedMap<std::string, Engine::LocalizedString> targetsOfRival;  // by the text key of the target

    bool isRivalSpell = false;

    BOOST_DESCRIBE_CLASS(
        AbilityUpgradeForm, (AItemUpgradeForm<Configs::Abilities::AbilityData>), (), (),
        (targetPanel, valuePanel, impactPanel, durationPanel, valueIcons, targetsOfRival))
};

/// Base class of the windows of equipment.
template <class TItem>
class AEquipmentUpgradeForm : public AItemUpgradeForm<TItem> {
protected:
    std::string GetImpaction() const override {
        const auto& elements = this->item->ImpactionTypes();
        return elements.empty() ? std::string() : elements.front();
    }
    void SetupHead() override {
        this->SetTexts(this->item->TitleText(), this->item->DescriptionText());
        this->SetElements(this->item->ImpactionTypes());
    }

    BOOST_DESCRIBE_CLASS(AEquipmentUpgradeForm, (AItemUpgradeForm<TItem>), (), (), ())
};

class HatUpgradeForm final : public AEquipmentUpgradeForm<Configs::Equipment::HatConfig> {
    std::vector<Attribute> Attributes() override;

    Engine::Ref<UIUpgradeableParamPanel> addMaxHealthPanel;
    Engine::Ref<UIUpgradeableParamPanel> stackDamagePanel;

    BOOST_DESCRIBE_CLASS(
        HatUpgradeForm, (AEquipmentUpgradeForm<Configs::Equipment::HatConfig>), (), (),
        (addMaxHealthPanel, stackDamagePanel))
};

class CapeUpgradeForm final : public AEquipmentUpgradeForm<Configs::Equipment::CapeConfig> {
    std::vector<Attribute> Attributes() override;

    Engine::Ref<UIUpgradeableParamPanel> addMaxHealthPanel;
    Engine::Ref<UIUpgradeableParamPanel> stackResistPanel;

    BOOST_DESCRIBE_CLASS(
        CapeUpgradeForm, (AEquipmentUpgradeForm<Configs::Equipment::CapeConfig>), (), (),
        (addMaxHealthPanel, stackResistPanel))
};

}  // namespace UI::Forms
