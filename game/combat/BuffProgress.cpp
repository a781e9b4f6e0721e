/*
 * Holds the state of one buff on a player, while its config supplies the duration and the effect,
 * and announces each new step count and each effect that acted.
 */
#include "game/combat/BuffProgress.h"

#include "game/battle/events/AbilityEvents.h"
#include "game/battle/events/Announce.h"
#include "game/combat/Player.h"
#include "game/combat/configs/BuffConfig.h"

#include <algorithm>

namespace Contexts::Game {

std::shared_ptr<BuffProgress> BuffProgress::Create(
    int grade, float multiplier, Engine::Ref<Player> owner, Engine::Ref<const Configs::Abilities::BuffConfig> buff,
    Engine::Ref<Player> caster) {
    const std::shared_ptr<BuffProgress> progress(new BuffProgress);
    progress->owner = owner;
    progress->buff = buff;
    progress->grade = grade;
    progress->multiplier = multiplier;
    progress->caster = caster;
    // Comes last because the setter reads `buff` and its event shares ownership of `progress`.
    progress->SetRemainingStepsCount(buff->Duration());
    return progress;
}

void BuffProgress::SetRemainingStepsCount(int value) {
    // Without a duration the count stays at its initial -1, so decrementing never turns it into 0.
    if (buff->Duration() <= 0) return;
    remainingStepsCount = std::max(value, 0);
    Announce(GameEvents::BuffStepsChangedEvent{shared_from_this()});
}

// The coroutine's own pointer keeps the buff alive across the await.
Engine::Task<bool> BuffProgress::TryApply() { return Apply(shared_from_this()); }

Engine::Task<bool> BuffProgress::Apply(std::shared_ptr<BuffProgress> progress) {
    const bool acted = co_await progress->buff->TryHandleStep(
        progress->grade, progress->multiplier, progress->owner, progress->caster);
    if (acted) Announce(GameEvents::BuffAppliedEvent{progress});
    co_return acted;
}

}  // namespace Contexts::Game
