#include "ui/lobby/forms/NewArenaForm.h"

#include "framework/audio/Melodane.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/ArenasController.h"
#include "game/shared/Localization.h"
#include "game/shared/Sounds.h"

namespace UI::Forms {

void NewArenaForm::FormOpening() {
    UnskippableForm::FormOpening();
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::LevelUp);
    const auto arenas = ::Controllers::Get<Contexts::Kernel::Controllers::ArenasController>();
    const auto arena = arenas->GetPvPArenaConfig();
    arenaNameLabel->SetText(GameUtils::SafeGetLocalizedString(arena->ArenaName()));
    arenaArt->SetSprite(arena->SkinConfig()->Art());
    newCards->Init(*arena, arenas->CurArena());
}

}  // namespace UI::Forms
