#include "tutorials/actions/SceneActions.h"

#include "engine/canvas/ScrollView.h"
#include "engine/values/Format.h"
#include "engine/values/NameOf.h"
#include "framework/core/Trace.h"
#include "framework/identity/IdentityManager.h"
#include "framework/kernel/KernelApplication.h"
#include "framework/tutorials/TutorialManager.h"
#include "game/shared/Hierarchy.h"

namespace Tutorials::Game {

using Engine::Ref;
namespace Trace = Orvex::Core::Logging::Trace;

bool BaseIdentityAction::TryGetIdentity(Ref<Engine::GameObject>& target) const {
    target = {};
    if (identityKey.IsInvalid()) {
        Trace::Warning(Name() + ": IdentityKey is invalid");
    } else if (
        const auto found = Orvex::IdentityManagement::IdentityManager::Singleton()->TryGetIdentity(identityKey)) {
        target = &found->GetGameObject();
    } else {
        Trace::Warning(Engine::Format("{0}: Identity {1} not found", Name(), identityKey.ToString()));
    }
    return static_cast<bool>(target);
}

template <class T>
bool BaseIdentityAction::TryGetIdentity(Ref<T>& comp) const {
    comp = {};
    Ref<Engine::GameObject> target;
    if (!TryGetIdentity(target)) return false;
    comp = target->GetComponent<T>();
    if (!comp) {
        Trace::Warning(Engine::Format(
            "{0}: [{1}] not found {2}", Name(), Engine::NameOf<T>(), GameUtils::GetNamesInHierarchy(*target)));
    }
    return static_cast<bool>(comp);
}

void SetGameObjectActive::Enter() {
    Ref<Engine::GameObject> target;
    if (TryGetIdentity(target)) target->SetActive(isActive);
    Finish();
}

void SetScrollRectEnabled::Enter() {
    Ref<Engine::ScrollView> scroll;
    if (TryGetIdentity(scroll)) scroll->SetEnabled(scrollEnabled);
    Finish();
}

void LoadSceneConext::Enter() {
    Orvex::TutorialSystem::TutorialManager::Singleton()->Scheduler()->ContinueInNextContext();
    Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync(scene).Forget();
    Finish();
}

}  // namespace Tutorials::Game
