#pragma once

#include "framework/containers/SerializableNullable.h"

#include <functional>
#include <optional>
#include <string>
#include <utility>

#include <boost/describe/class.hpp>

namespace Orvex::IdentityManagement {

/// The name of a scene object. With an index it identifies a single object, without one a set.
class IdentityKey {
public:
    using Text = std::optional<std::string>;

    IdentityKey() = default;
    IdentityKey(Text group, Text id, std::optional<int> index = {})
        : group(std::move(group)), id(std::move(id)), index(index) {}

    static const IdentityKey Invalid;

    const Text& GetGroup() const { return group; }
    const Text& GetId() const { return id; }
    std::optional<int> GetIndex() const { return index; }

    bool HasIndex() const { return index.HasValue(); }
    /// Whether it has both a group and an id.
    bool IsValid() const { return group && !group->empty() && id && !id->empty(); }
    bool IsInvalid() const { return !IsValid(); }

    IdentityKey WithGroup(Text newGroup) const { return {std::move(newGroup), id, index}; }
    IdentityKey WithId(Text newId) const { return {group, std::move(newId), index}; }
    IdentityKey WithIndex(std::optional<int> newIndex) const { return {group, id, newIndex}; }

    bool operator==(const IdentityKey& other) const {
        return group == other.group && id == other.id && GetIndex() == other.GetIndex();
    }
    std::string ToString() const;

private:
    Text group;
    Text id;
    Grimcase::SerializableNullable<int> index;

    BOOST_DESCRIBE_CLASS(IdentityKey, (), (), (), (group, id, index))
};

}  // namespace Orvex::IdentityManagement

template <>
struct std::hash<Orvex::IdentityManagement::IdentityKey> {
    std::size_t operator()(const Orvex::IdentityManagement::IdentityKey& key) const;
};
