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
/// Lists are the registry's own, in the order of registration: they change with later registrations.
class IdentityManager final : public Core::SingletonOf<IdentityManager> {
public:
    using Identities = std::vector<Engine::Ref<Identity>>;

    /// The one object of a key with an index. Throws when there is none.
    Engine::Ref<Identity> GetIdentity(const IdentityKey& key) const;
    Engine::Ref<Identity> GetIdentity(std::string_view group, std::string_view id, int index) const;
    /// The same, or empty.
    Engine::Ref<Identity> TryGetIdentity(const IdentityKey& key) const;
    Engine::Ref<Identity> TryGetIdentity(std::string_view group, std::string_view id, int index) const;

    const Identities& GetIdentities(std::string_view group) const;
    const Identities& GetIdentities(std::string_view group, std::string_view id) const;
    /// Takes a key without an index.
    const Identities& GetIdentities(const IdentityKey& key) const;

    bool Contains(std::string_view group) const { return !GetIdentities(group).empty(); }
    bool Contains(std::string_view group, std::string_view id) const { return !GetIdentities(group, id).empty(); }
    bool Contains(std::string_view group, std::string_view id, int index) const;
    bool Contains(const IdentityKey& key) const;

    // -1 when there are none.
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
    // Emptied lists stay, since somebody may be looking at them.
    std::map<std::pair<std::string, std::string>, Identities> identitiesWithIds;
    std::map<std::string, Identities, std::less<>> identitiesWithGroups;
};

}  // namespace Orvex::IdentityManagement
