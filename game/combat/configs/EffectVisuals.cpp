/*
 * Plays the visuals around an impaction and provides the timed waits between them. The functions
 * for before and after differ only in the member of `AbilityVisualConfig` that they pass to
 * `Show`, which does the common checks and ties the visual to the caster's lifetime. A camera
 * shake is announced as an event instead, so its caller gets nothing to wait for.
 */
#include "game/combat/configs/EffectVisuals.h"

#include "engine/tasks/Waits.h"
#include "engine/values/Numbers.h"
#include "game/battle/GameController.h"
#include "game/battle/events/Announce.h"
#include "game/battle/events/VisualEvents.h"
#include "game/combat/Player.h"
#include "game/combat/views/PlayerView.h"
#include "game/combat/visuals/AbilityVisualConfig.h"

namespace Configs::Abilities {

using Contexts::Game::Player;
using Engine::Ref;
using Engine::Task;

namespace {

using Hook = Task<> (AbilityVisualConfig::*)(Ref<Contexts::Game::PlayerView>, Ref<Engine::Transform>, float) const;

Task<> Show(const Ref<AbilityVisualConfig>& visual, Hook hook, const Player& caster, const Player& target, float mul) {
    // This has to come first, because the call below dereferences the visual and both views.
    if (!visual || !caster.ViewComponent() || !target.ViewComponent()) return {};
    if (Contexts::Game::Controllers::IsBattleDecided()) return {};  // the winner is already cheering
    // The token is the caster's even if the visual plays at the other player.
    return ((*visual).*hook)(caster.ViewComponent(), target.ViewComponent()->TargetTransform(), mul)
        .With(caster.LifetimeToken());
}

}  // namespace

Task<> ShowBeforeImpaction(
    const Ref<AbilityVisualConfig>& visual, const Ref<Player>& caster, const Ref<Player>& target, float mul) {
    return Show(visual, &AbilityVisualConfig::SafeBeforeImpaction, *caster, *target, mul);
}

Task<> ShowAfterImpaction(
    const Ref<AbilityVisualConfig>& visual, const Ref<Player>& caster, const Ref<Player>& target, float mul) {
    return Show(visual, &AbilityVisualConfig::SafeAfterImpaction, *caster, *target, mul);
}

void ShakeCamera(const Ref<AbilityVisualConfig>& visual) {
    const float strength = visual ? visual->CameraShakePowerOnImpaction() : 0;
    if (strength <= 0) return;
    Contexts::Game::Announce(Contexts::Game::VisualEvents::CameraShakeEvent{strength});
}

Task<> WaitInBattle(float seconds, const Ref<Player>& caster) {
    // Rounds to whole milliseconds: 0.25 seconds wait 250 ms, while 0.0004 seconds round to 0 and,
    // like a negative time, give no delay at all.
    const int milliseconds = Engine::RoundHalfEven(seconds * 1000);
    return milliseconds > 0 ? Engine::Delay(milliseconds, caster->LifetimeToken()) : Task<>();
}

}  // namespace Configs::Abilities
