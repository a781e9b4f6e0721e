#include "ui/lobby/forms/QuietForms.h"

#include "framework/audio/Melodane.h"
#include "game/shared/Sounds.h"

namespace UI::Forms {

void NewArenaForm::FormOpening() { Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::LevelUp); }

}  // namespace UI::Forms
