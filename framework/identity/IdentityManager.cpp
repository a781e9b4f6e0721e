#include "framework/identity/IdentityManager.h"

#include "engine/scene/GameObject.h"
#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "framework/identity/IdentityExceptions.h"

#include <stdexcept>

namespace Orvex::IdentityManagement {
namespace {

namespace Trace = Core::Logging::Trace;
using Engine::Format;
using Engine::Ref;

constexpr std::string_view Tag = "IdentityManager";
const IdentityManager::Identities EmptyList;

void ThrowIfEmpty(std::string_view text, const char* parameter) {
    if (text.empty()) throw std::invalid_argument(parameter);
}

void ThrowIfInvalid(const IdentityKey& key) {
    if (key.IsInvalid()) throw InvalidIdentityKeyException(Format("Invalid key: {0}", key.ToString()), "key");
}

void ThrowIfInvalid(const Identity& identity) {
    if (identity.Key().IsValid()) return;
    throw InvalidIdentityKeyException(Format("Invalid identity key: {0}", identity.ToString()), "Key");
}

template <class Map, class Key>
const IdentityManager::Identities& FindOrEmpty(const Map& lists, const Key& key) {
    const auto found = lists.find(key);
    return found == lists.end() ? EmptyList : found->second;
}

}  // namespace

Ref<Identity> IdentityManager::GetIdentity(const IdentityKey& key) const {
    ThrowIfInvalid(key);
    if (!key.HasIndex()) {
        throw InvalidIdentityKeyException(
            Format("Invalid key: {0}. To get a single Identity you must specify the key index.", key.ToString()),
            "key");
    }
    if (auto identity = TryGetIdentity(key)) return identity;
    throw IdentityNotFoundException(Format("Could not find Identity with key {0}", key.ToString()));
}

Ref<Identity> IdentityManager::GetIdentity(std::string_view group, std::string_view id, int index) const {
    ThrowIfEmpty(group, "group");
    ThrowIfEmpty(id, "id");
    return GetIdentity({std::string(group), std::string(id), index});
}

Ref<Identity> IdentityManager::TryGetIdentity(const IdentityKey& key) const {
    if (key.IsInvalid() || !key.HasIndex()) return {};
    return TryGetIdentity(*key.GetGroup(), *key.GetId(), *key.GetIndex());
}

Ref<Identity> IdentityManager::TryGetIdentity(std::string_view group, std::string_view id, int index) const {
    const auto found = identitiesWithIndexes.find({std::string(group), std::string(id), index});
    return found == identitiesWithIndexes.end() ? Ref<Identity>() : found->second;
}

const IdentityManager::Identities& IdentityManager::GetIdentities(std::string_view group) const {
    ThrowIfEmpty(group, "group");
    return FindOrEmpty(identitiesWithGroups, group);
}

const IdentityManager::Identities& IdentityManager::GetIdentities(std::string_view group, std::string_view id) const {
    ThrowIfEmpty(group, "group");
    ThrowIfEmpty(id, "id");
    return FindOrEmpty(identitiesWithIds, std::pair(std::string(group), std::string(id)));
}

const IdentityManager::Identities& IdentityManager::GetIdentities(const IdentityKey& key) const {
    ThrowIfInvalid(key);
    if (key.HasIndex()) {
        throw InvalidIdentityKeyException(
            Format("Invalid key: {0}, there is no need to specify the key index.", key.ToString()), "key");
    }
    return GetIdentities(*key.GetGroup(), *key.GetId());
}

bool IdentityManager::Contains(std::string_view group, std::string_view id, int index) const {
    ThrowIfEmpty(group, "group");
    ThrowIfEmpty(id, "id");
    return identitiesWithIndexes.contains({std::string(group), std::string(id), index});
}

bool IdentityManager::Contains(const IdentityKey& key) const {
    ThrowIfInvalid(key);
    return key.HasIndex() ? Contains(*key.GetGroup(), *key.GetId(), *key.GetIndex())
                          : Contains(*key.GetGroup(), *key.GetId());
}

void IdentityManager::Register(Identity& identity) {
    ThrowIfInvalid(identity);
    const auto& group = *identity.Group();
    const auto& id = *identity.Id();
    if (const auto index = identity.Index()) {
        // A list that is rebuilt names its new rows while the old ones still await destruction at the frame's end.
        const auto previous = TryGetIdentity(group, id, *index);
        if (previous && previous->GetGameObject().IsCondemned()) previous->Invalidate();
        if (!identitiesWithIndexes.emplace(std::tuple(group, id, *index), &identity).second) {
            throw IdentityAlreadyExistsException(Format("Identity already exists: {0}", identity.ToString()));
        }
    }
    identitiesWithGroups[group].emplace_back(&identity);
    identitiesWithIds[{group, id}].emplace_back(&identity);
    Trace::Verbose(Tag, identity.ToString() + " registered.");
}

void IdentityManager::UnRegister(Identity& identity) {
    ThrowIfInvalid(identity);
    const auto& group = *identity.Group();
    const auto& id = *identity.Id();
    if (const auto index = identity.Index(); index && !identitiesWithIndexes.erase({group, id, *index})) {
        throw IdentityNotFoundException(
            Format("Could not find Identity with key {0}", Format("({0}, {1}, {2})", group, id, *index)));
    }
    std::erase(identitiesWithGroups[group], Ref<Identity>(&identity));
    std::erase(identitiesWithIds[{group, id}], Ref<Identity>(&identity));
    if (identity.Exists()) Trace::Verbose(Tag, identity.ToString() + " unregistered.");
}

}  // namespace Orvex::IdentityManagement
