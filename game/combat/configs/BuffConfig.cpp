/*
 * Supplies the default behaviour of a buff, which subclasses override where they need more. The
 * effect's colour and the hint's numbers come from the owning ability, and the status visual goes
 * through the view of the player who has the buff. The visuals before and after an impaction are
 * forwarded to shared helpers, together with whatever `VisualConfig` returns.
 */
#include "game/combat/configs/BuffConfig.h"

#include "engine/frame/Log.h"
#include "engine/scene/GameObject.h"
#include "engine/values/Format.h"
#include "game/combat/BuffProgress.h"
#include "game/combat/Player.h"
#include "game/combat/configs/AbilityData.h"
#include "game/combat/configs/EffectVisuals.h"
#include "game/combat/views/PlayerView.h"
#include "game/combat/visuals/AbilityVisualConfig.h"

namespace Configs::Abilities {

using Contexts::Game::BuffProgress;
using Engine::Ref;
using Engine::Task;

const std::string& BuffConfig::ImpactionType() const { return ImpactionTypeOf(owner); }

Ref<const AbilityData> BuffConfig::SourceAbility() const { return owner; }

// The base buff does nothing on a turn, so it reports false through a task that is already
// complete.
Task<bool> BuffConfig::TryHandleStep(int, float, PlayerRef, PlayerRef) const { return Task<bool>::FromResult(false); }

void BuffConfig::OnBuffAdded(BuffProgress& data, int visualsIndex) const {
    const auto status = StatusVisual();
    if (!status) return;
    // The removal passes only the address of `data` to the view, so `OnBuffAdded` and
    // `OnBuffRemoved` have to get the same `BuffProgress` object.
    if (const auto view = data.Owner()->ViewComponent()) return view->AddStatusVisual(&data, status, visualsIndex);
    Engine::Log::Error(Engine::Format(
        "Faled to AddStatusVisual {0} {1} on {2}", Name(), status->GetGameObject().Name(), data.Owner()->PlayerType()));
}

void BuffConfig::OnBuffRemoved(BuffProgress& data) const {
    if (const auto view = data.Owner()->ViewComponent()) view->RemoveStatusVisual(&data);
}

std::optional<float> BuffConfig::GetAttr(AbilityAttr attr, int, float, AttrShowMode& mode) const {
    mode = AttrShowMode::RawInt;
    // Only a buff with a time limit reports a duration: 3 gives 3.0, while 0 or -1 gives no value,
    // although `mode` is already set by then.
    if (attr != AbilityAttr::Duration || Duration() <= 0) return std::nullopt;
    return static_cast<float>(Duration());
}

std::map<std::string, std::string> BuffConfig::GetAllFormattedArgs(int grade, float mul) const {
    return owner ? owner->GetAllFormattedArgs(grade, mul) : std::map<std::string, std::string>();
}

Task<> BuffConfig::BeforeImpactionVisual(const PlayerRef& caster, const PlayerRef& target, float mul) const {
    return ShowBeforeImpaction(VisualConfig(), caster, target, mul);
}

Task<> BuffConfig::AfterImpactionVisual(const PlayerRef& caster, const PlayerRef& target, float mul) const {
    return ShowAfterImpaction(VisualConfig(), caster, target, mul);
}

}  // namespace Configs::Abilities
