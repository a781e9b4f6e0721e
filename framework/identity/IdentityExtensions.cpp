#include "framework/identity/IdentityExtensions.h"

namespace Orvex::IdentityManagement {

Engine::Ref<Identity> IdentityExtensions::SetIdentity(Engine::GameObject& sceneObject, IdentityKey key) {
    auto identity = sceneObject.GetComponent<Identity>();
    if (!identity) identity = sceneObject.AddComponent<Identity>();
    identity->SetKey(std::move(key));
    return identity;
}

bool IdentityExtensions::InvalidateIdentity(Engine::GameObject& sceneObject) {
    const auto identity = sceneObject.GetComponent<Identity>();
    if (identity) identity->Invalidate();
    return static_cast<bool>(identity);
}

}  // namespace Orvex::IdentityManagement
