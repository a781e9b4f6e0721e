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

Task<> Show(const Ref<AbilityVisualConfig>& look, Hook hook, const Player& caster, const Player& at, float mul) {
    if (!look || !caster.ViewComponent() || !at.ViewComponent()) return {};
    if (Contexts::Game::Controllers::IsBattleDecided()) return {};  // the winner is already cheering
    return ((*look).*hook)(caster.ViewComponent(), at.ViewComponent()->TargetTransform(), mul).With(caster.Life());
}

}  // namespace

Task<> ShowBeforeImpaction(
    const Ref<AbilityVisualConfig>& look, const Ref<Player>& caster, const Ref<Player>& at, float mul) {
    return Show(look, &AbilityVisualConfig::SafeBeforeImpaction, *caster, *at, mul);
}

Task<> ShowAfterImpaction(
    const Ref<AbilityVisualConfig>& look, const Ref<Player>& caster, const Ref<Player>& at, float mul) {
    return Show(look, &AbilityVisualConfig::SafeAfterImpaction, *caster, *at, mul);
}

void ShakeCamera(const Ref<AbilityVisualConfig>& look) {
    const float strength = look ? look->CameraShakePowerOnImpaction() : 0;
    if (strength <= 0) return;
    Contexts::Game::Announce(Contexts::Game::VisualEvents::CameraShakeEvent{strength});
}

Task<> WaitInBattle(float seconds, const Ref<Player>& caster) {
    const int milliseconds = Engine::RoundHalfEven(seconds * 1000);
    return milliseconds > 0 ? Engine::Delay(milliseconds, caster->Life()) : Task<>();
}

}  // namespace Configs::Abilities
