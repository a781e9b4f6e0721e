#include "tutorials/screen/Targets.h"

#include "engine/drawing/Camera.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/RectTransform.h"
#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "framework/identity/IdentityExtensions.h"
#include "tutorials/screen/TutorialScreen.h"

#include <algorithm>

namespace Tutorials {

using Orvex::IdentityManagement::Identity;
using Orvex::IdentityManagement::IdentityKey;
using Orvex::IdentityManagement::IdentityManager;
namespace Trace = Orvex::Core::Logging::Trace;

namespace {

Engine::Ref<Identity> FindIdentity(const IdentityKey& key) {
    const auto manager = IdentityManager::Singleton();
    if (key.GetIndex() != -1) return manager->TryGetIdentity(key);
    const auto& all = manager->GetIdentities(key.GetGroup().value_or(""), key.GetId().value_or(""));
    const auto isActive = [](const auto& identity) {
        return identity && identity->GetGameObject().IsActiveInHierarchy();
    };
    const auto found = std::ranges::find_if(all, isActive);
    return found == all.end() ? Engine::Ref<Identity>() : *found;
}

}  // namespace

Engine::Ref<Engine::Transform> FindTarget(const IdentityKey& key) {
    if (const auto identity = FindIdentity(key)) return &identity->GetTransform();
    Trace::Warning(Engine::Format("Target identity not found {0}", key.ToString()));
    return {};
}

Engine::Ref<Engine::RectTransform> FindOverlay() {
    const auto& key = TutorialScreen::TutorialScreenRootKey();
    const auto screen = IdentityManager::Singleton()->TryGetIdentity(key);
    if (screen) return screen->GetGameObject().GetRect();
    Trace::Fatal(Engine::Format("TutorialScreen root identity not found {0}", key.ToString()));
    return {};
}

glm::vec2 WorldToOverlay(const Engine::RectTransform& overlay, glm::vec3 worldPosition) {
    const auto camera = Engine::Camera::Main();
    if (!camera) return glm::vec2(0);
    return (camera->WorldToViewportPoint(worldPosition) - 0.5f) * overlay.Size();
}

}  // namespace Tutorials
