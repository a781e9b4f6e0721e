#pragma once

#include "engine/objects/Ref.h"
#include "framework/core/SingletonInstance.h"
#include "framework/identity/Identity.h"
#include "framework/identity/IdentityKey.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <tuple>
#include <utility>
#include <vector>

namespace Orvex::IdentityManagement {

/// Finds scene objects by the names that their `Identity` gives them.
///
/// The returned lists are the registry's own, in order of registration, and change with it.
class IdentityManager final : public Core::SingletonOf<IdentityManager> {
public:
    using Identities = std::vector<Engine::Ref<Identity>>;

    /// Returns the object with this key, which must have an index. Throws if there is none.
    Engine::Ref<Identity> GetIdentity(const IdentityKey& key) const;
    Engine::Ref<Identity> GetIdentity(std::string_view group, std::string_view id, int index) const;
    /// The same, but returns null instead of throwing.
    Engine::Ref<Identity> TryGetIdentity(const IdentityKey& key) const;
    Engine::Ref<Identity> TryGetIdentity(std::string_view group, std::string_view id, int index) const;

    const Identities& GetIdentities(std::string_view group) const;
    const Identities& GetIdentities(std::string_view group, std::string_view id) const;
    /// The key must not have an index.
    const Identities& GetIdentities(const IdentityKey& key) const;

    bool Contains(std::string_view group) const { return !GetIdentities(group).empty(); }
    bool Contains(std::string_view group, std::string_view id) const { return !GetIdentities(group, id).empty(); }
    bool Contains(std::string_view group, std::string_view id, int index) const;
    bool Contains(const IdentityKey& key) const;

    // These return -1 if there are none.
    int Count(std::string_view group) const { return CountOf(GetIdentities(group)); }
    int Count(std::string_view group, std::string_view id) const { return CountOf(GetIdentities(group, id)); }
    int Count(const IdentityKey& key) const { return CountOf(GetIdentities(key)); }

private:
    friend class Identity;
    void Register(Identity& identity);
    void UnRegister(Identity& identity);

    static int CountOf(const Identities& identities) {
        return identities.empty() ? -1 : static_cast<int>(identities.size());
    }

    std::map<std::tuple<std::string, std::string, int>, Engine::Ref<Identity>> identitiesWithIndexes;
    // Empty lists are kept, since callers may hold references to them.
    std::map<std::pair<std::string, std::string>, Identities> identitiesWithIds;
    std::map<std::string, Identities, std::less<>> identitiesWithGroups;
};

}  // namespace Orvex::IdentityManagement
