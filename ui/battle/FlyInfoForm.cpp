#include "ui/battle/FlyInfoForm.h"

#include "engine/scene/Copy.h"
#include "game/combat/configs/IImpactionTypeInfo.h"

namespace UI {

void FlyInfoForm::ShowHealInfo(glm::vec3 worldPosition, std::string text) {
    Show(*healInfoTemplate, worldPosition, std::move(text), {});
}

void FlyInfoForm::ShowDamageInfo(
    glm::vec3 worldPosition, std::string text, Engine::Ref<const Configs::Abilities::IImpactionTypeInfo> typeInfo) {
    Show(
        *damageInfoTemplate, worldPosition, std::move(text),
        typeInfo ? typeInfo->ImpactionColor() : std::optional<glm::vec4>());
}

void FlyInfoForm::Show(UIFlyInfo& source, glm::vec3 worldPosition, std::string text, std::optional<glm::vec4> color) {
    const auto info = Engine::Copy(Engine::Ref(&source), &GetGameObject());
    info->GetGameObject().SetActive(true);
    info->Init(worldPosition, std::move(text), color);
}

}  // namespace UI
