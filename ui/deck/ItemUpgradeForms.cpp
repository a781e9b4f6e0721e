#include "ui/deck/ItemUpgradeForms.h"

#include "game/app/DataProvidersLocator.h"
#include "game/meta/CardsDataProvider.h"
#include "game/shared/Localization.h"

namespace UI::Forms {

using Configs::Abilities::AbilityAttr;
using Configs::Abilities::AttrShowMode;
using GameUtils::SafeGetLocalizedString;

bool AbilityUpgradeForm::IsSpell() const {
    return static_cast<bool>(item.As<const Configs::Abilities::DeckAbilityConfig>());
}

void AbilityUpgradeForm::FormClosing() {
    AItemUpgradeForm::FormClosing();
    isRivalSpell = false;
}

std::string AbilityUpgradeForm::Description(const Engine::NamedValues& args) const {
    const auto rivalKey = "Cards/" + item->Id() + "/OfRival";
    if (isRivalSpell && Orvex::Localization::IsLocalized(rivalKey)) return GameUtils::SafeLocalize(rivalKey, args);
    return SafeGetLocalizedString(item->TextDescription(), args);
}

void AbilityUpgradeForm::SetupHead() {
    const auto args = item->GetAllFormattedArgs(curGrade, mightMul);
    const auto& element = item->ImpactionType();
    SetTexts(SafeGetLocalizedString(item->TextTitle()), Description(args));
    SetElements(element.empty() ? std::vector<std::string>() : std::vector{element});
    const auto* rivalTarget = isRivalSpell ? targetsOfRival.TryGet(item->TextTarget().ToString()) : nullptr;
    const auto& target = rivalTarget ? *rivalTarget : item->TextTarget();
    targetPanel->SetActive(!target.IsEmpty());
    if (!target.IsEmpty()) targetPanel->SetValue(SafeGetLocalizedString(target, args));
    targetPanel->SetUpgradeActive(false);
    const auto& valueType = item->TextValueType();
    valuePanel->SetHeader(valueType.IsEmpty() ? "" : SafeGetLocalizedString(valueType));
    if (const auto* icon = valueIcons.TryGet(valueType.ToString())) valuePanel->SetIcon(*icon, true);
    const auto provider = DataProviders::Get<DataProviders::CardsDataProvider>();
    impactPanel->SetIcon(provider->GetElementIcon(element), true);
    const auto glow = glm::mix(provider->GetBkgrColor(element), glm::vec4(1), 0.6f);  // pale enough for dark text
    for (const auto& panel : {valuePanel, impactPanel, durationPanel}) panel->SetGlowColor(glow);
}

std::vector<AbilityUpgradeForm::Attribute> AbilityUpgradeForm::Attributes() {
    const auto attribute = [this](const auto& panel, AbilityAttr attr, const Engine::LocalizedString& text) {
        return Attribute{panel, [this, panel, attr, &text] { ShowAttribute(*panel, attr, text); }};
    };
    return {
        attribute(valuePanel, AbilityAttr::Value, item->TextValue()),
        attribute(impactPanel, AbilityAttr::Impact, item->TextImpact()),
        attribute(durationPanel, AbilityAttr::Duration, item->TextDuration()),
    };
}

void AbilityUpgradeForm::ShowAttribute(
    UIUpgradeableParamPanel& panel, AbilityAttr attr, const Engine::LocalizedString& text) {
    panel.SetActive(!text.IsEmpty());
    if (text.IsEmpty()) return;
    panel.SetValue(SafeGetLocalizedString(text, item->GetAllFormattedArgs(curGrade, mightMul)));
    AttrShowMode mode{}, nextMode{};
    const auto cur = item->GetAttr(attr, curGrade, mightMul, mode);
    const auto next = item->GetAttr(attr, nextGrade, mightMul, nextMode);
    const float diff = cur && next ? *next - *cur : 0;
    SetDifference(panel, diff, mode, diff > 0);
}

std::vector<HatUpgradeForm::Attribute> HatUpgradeForm::Attributes() {
    const auto& cur = item->GetGradeConfig(curGrade);
    const auto& next = item->GetGradeConfig(nextGrade);
    const auto health = [](const auto& grade) { return static_cast<float>(grade.AddMaxHealth()); };
    return {
        MakeNumberAttribute(addMaxHealthPanel, health(cur), health(next), AttrShowMode::RawInt),
        MakeNumberAttribute(
            stackDamagePanel, cur.ChipStackDamageMul(), next.ChipStackDamageMul(), AttrShowMode::MultipierPercents),
    };
}

std::vector<CapeUpgradeForm::Attribute> CapeUpgradeForm::Attributes() {
    const auto& cur = item->GetGradeConfig(curGrade);
    const auto& next = item->GetGradeConfig(nextGrade);
    const auto health = [](const auto& grade) { return static_cast<float>(grade.AddMaxHealth()); };
    return {
        MakeNumberAttribute(addMaxHealthPanel, health(cur), health(next), AttrShowMode::RawInt),
        MakeNumberAttribute(stackResistPanel, cur.ChipStackResist(), next.ChipStackResist(), AttrShowMode::RawPercents),
    };
}

}  // namespace UI::Forms
