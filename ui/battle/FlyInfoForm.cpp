#include "ui/battle/FlyInfoForm.h"

#include "engine/scene/Copy.h"
#include "game/combat/configs/ImpactionConfig.h"

namespace UI {

void FlyInfoForm::ShowHealInfo(glm::vec3 worldPosition, std::string text) {
    Show(*healInfoTemplate, worldPosition, std::move(text), {});
}

void FlyInfoForm::ShowDamageInfo(
    glm::vec3 worldPosition, std::string text, Engine::Ref<const Configs::Abilities::IImpactionTypeInfo> typeInfo) {
    const bool isSpell = typeInfo.As<const Configs::Abilities::ImpactionConfig>() && typeInfo->SourceAbility();
    Show(
        isSpell ? *damageInfoTemplate : *smallDamageInfoTemplate, worldPosition, std::move(text),
        typeInfo ? typeInfo->ImpactionColor() : std::optional<glm::vec4>());
}

void FlyInfoForm::Show(UIFlyInfo& source, glm::vec3 worldPosition, std::string text, std::optional<glm::vec4> color) {
    const auto info = Engine::Copy(Engine::Ref(&source), &GetGameObject());
    info->GetGameObject().SetActive(true);
    lastTurn = glm::fract(lastTurn + 0.7f);  // far from the last, and from the last but one when both sides are hit
    info->Init(worldPosition, std::move(text), color, lastTurn);
}

}  // namespace UI
