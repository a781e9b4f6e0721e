#include "ui/lobby/forms/LevelUpForm.h"

#include "framework/audio/Melodane.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/HeroStatsController.h"
#include "game/shared/Sounds.h"

namespace UI::Forms {

void LevelUpForm::Init(int addedHealth) {
    addedHealthValue = addedHealth;
    addedHealthText->SetText("+" + std::to_string(addedHealth));
}

void LevelUpForm::FormOpening() {
    UnskippableForm::FormOpening();
    levelText->SetText(::Controllers::Get<Contexts::Kernel::Controllers::HeroStatsController>()->GetLevelNameShort());
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::LevelUp);
}

}  // namespace UI::Forms
