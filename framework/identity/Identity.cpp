#include "framework/identity/Identity.h"

#include "engine/scene/GameObject.h"
#include "engine/values/Format.h"
#include "framework/identity/IdentityManager.h"

#include <utility>

namespace Orvex::IdentityManagement {

void Identity::SetKey(IdentityKey value) {
    if (value != key) ReplaceKey(std::move(value));
}

void Identity::SetGroup(IdentityKey::Text value) {
    if (value != Group()) ReplaceKey(key.WithGroup(std::move(value)));
}

void Identity::SetId(IdentityKey::Text value) {
    if (value != Id()) ReplaceKey(key.WithId(std::move(value)));
}

void Identity::SetIndex(std::optional<int> value) { ReplaceKey(key.WithIndex(value)); }

void Identity::ReplaceKey(IdentityKey value) {
    UnRegister();
    key = std::move(value);
    Register();
}

void Identity::Register() {
    if (isRegistered || key.IsInvalid()) return;
    IdentityManager::Singleton()->Register(*this);
    isRegistered = true;
}

void Identity::UnRegister() {
    if (!isRegistered || key.IsInvalid()) return;
    IdentityManager::Singleton()->UnRegister(*this);
    isRegistered = false;
}

std::string Identity::ToString() const {
    return Engine::Format("{0} ({1}) {2}", "Identity", GetGameObject().Name(), key.ToString());
}

}  // namespace Orvex::IdentityManagement
