#include "ui/rewards/FlyingIconsForm.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/Copy.h"
#include "engine/tasks/Waits.h"
#include "framework/audio/Melodane.h"
#include "framework/forms/FormManager.h"
#include "framework/identity/IdentityManager.h"
#include "framework/wallet/WalletManager.h"
#include "game/shared/Layouts.h"
#include "game/shared/Sounds.h"
#include "ui/arenas/ArenaProgressForm.h"
#include "ui/kit/UICurrencyResourcePanel.h"
#include "ui/pass/BattlePassForm.h"

#include <array>

namespace UI::Forms {
namespace {

using Engine::GameObject;
using Engine::Ref;
using Engine::Task;

Ref<GameObject> FindTarget(const std::string& id) {
    const auto target =
        Orvex::IdentityManagement::IdentityManager::Singleton()->TryGetIdentity("ResourceFlyTarget", id, 0);
    return target ? Ref(&target->GetGameObject()) : Ref<GameObject>();
}

/// The road of cups and the star pass cover all counters: icons would land on their headings.
bool AreCountersCovered() {
    const auto& forms = *Orvex::FormManagement::FormManager::Singleton();
    const auto isOpen = [](const auto& form) { return form && form->IsOpen(); };
    return isOpen(forms.GetForm<ArenaProgressForm>()) || isOpen(forms.GetForm<BattlePassForm>());
}

/// Plays a sound and bounces the counter when an icon arrives.
void Bounce(const Ref<GameObject>& target) {
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::WalletTake);
    if (!target) return;
    Engine::Tween::Complete(target);
    Engine::Tweens::PunchScale(target, glm::vec3(0.3f), 0.35f, 6, 0.5f).SetKey(target);
}

}  // namespace

bool FlyingIconsForm::TryAnimateIcon(const std::string& id, int amount, const Ref<GameObject>& source, Task<>& fly) {
    fly = {};
    constexpr std::array FlyingIds{"Currency/Hard", "Currency/Soft", "Score/HeroExp"};
    if (std::ranges::find(FlyingIds, id) == FlyingIds.end()) return false;
    const auto target = FindTarget(id);
    if (!target || !target->IsActiveInHierarchy() || AreCountersCovered()) return false;
    const auto config = Orvex::Wallet::WalletManager::Singleton()->GetConfig(id);
    fly = AnimateAnyIcon(source, target, amount, config ? config->Icon() : Ref<Engine::Sprite>());
    if (const auto panel = target->GetComponentInParent<UICurrencyResourcePanel>()) {
        panel->AddAfterFlightAsync(amount, fly).Forget();
    }
    return true;
}

Task<> FlyingIconsForm::AnimateAnyIcon(
    const Ref<GameObject>& source, const Ref<GameObject>& target, int amount, const Ref<Engine::Sprite>& icon,
    float delay) {
    const auto flyingIcon = MakeIcon(source);
    flyingIcon->Configure(icon, amount > 0 ? "x" + std::to_string(amount) : "");
    const auto flight = flyingIcon->StartFly(GameUtils::GetWorldCenter(*target), [target] { Bounce(target); });
    return flight.SetDelay(delay).Ended();
}

Task<> FlyingIconsForm::AnimateCardIcon(const Ref<GameObject>& source, const std::string& cardId) {
    const auto target = FindTarget("Deck");
    if (!target) return {};
    const auto flyingIcon = MakeIcon(source);
    flyingIcon->Configure(cardId);
    return flyingIcon->StartFly(GameUtils::GetWorldCenter(*target), [target] { Bounce(target); }).Ended();
}

Task<> FlyingIconsForm::AllLandedAsync() const {
    return Engine::Until(
        [form = Ref(&GetGameObject())] { return !form || !form->GetComponentInChildren<FlyingIcon>(); });
}

Ref<FlyingIcon> FlyingIconsForm::MakeIcon(const Ref<GameObject>& source) {
    const auto icon = Engine::Copy(flyingIconPrefab, &GetGameObject());
    icon->GetTransform().SetPosition(GameUtils::GetWorldCenter(*source));
    return icon;
}

}  // namespace UI::Forms
