/*
 * Once the game is installed, dresses the scene with the background, low bar and animations of the
 * arena's skin. Without an arena or a skin the scene stays as it is.
 */
#include "game/combat/views/ArenaSkinLoader.h"

#include "engine/scene/Copy.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/events/TurnEvents.h"
#include "game/meta/ArenasController.h"
#include "game/shared/CommonEvents.h"
#include "game/shared/Hierarchy.h"

namespace Contexts::Game {

void ArenaSkinLoader::OnCreated() {
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<GameEvents::GameInstalledEvent>(
        this, &ArenaSkinLoader::OnGameInstalled, disposables);
}

void ArenaSkinLoader::OnGameInstalled() {
    const auto arena = ::Controllers::Get<Kernel::Controllers::ArenasController>()->GetArenaConfig();
    const auto skin = arena ? arena->SkinConfig() : nullptr;
    if (!skin) return;
    if (skin->Background()) back->SetSprite(skin->Background());
    // Published after the sprite is set, and also when the skin has no background and the old
    // sprite stays.
    Orvex::EventRouting::EventRouter::Singleton()->PublishNoThrow(CommonEvents::SceneryShownEvent{back});
    if (skin->Lowbar()) lowbar->SetSprite(skin->Lowbar());
    lowbar->SetColor(skin->LowbarTint());

    // The old animations go even if the skin brings none of its own.
    GameUtils::DestroyAllChildren(animParent->GetGameObject());
    if (skin->BattleAnims()) Engine::Copy(skin->BattleAnims(), &animParent->GetGameObject());
}

}  // namespace Contexts::Game
