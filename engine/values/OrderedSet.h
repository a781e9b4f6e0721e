/*
 * Implements a set on top of `OrderedIndex`, where each member is both entry and key. `insert`
 * searches before it adds, as the index needs keys that are new to it. A member that is inserted
 * again therefore keeps its first place: 3, 1, 3 gives 3, 1.
 */
#pragma once

#include "engine/values/OrderedIndex.h"

#include <algorithm>
#include <initializer_list>

namespace Engine {

/// A set that keeps the order in which members were added.
template <class T>
class OrderedSet {
    struct Identity {
        const T& operator()(const T& member) const { return member; }
    };
    using Index = Detail::OrderedIndex<T, T, Identity>;

public:
    using key_type = T;
    using value_type = T;
    using const_iterator = typename Index::const_iterator;
    using iterator = const_iterator;

    // Both iterator types are const, since a member changed in place would no longer match its
    // hash bucket.
    OrderedSet() = default;
    OrderedSet(std::initializer_list<T> members) {
        for (const auto& member : members) insert(member);
    }

    const_iterator begin() const { return index.begin(); }
    const_iterator end() const { return index.end(); }
    std::size_t size() const { return index.size(); }
    bool empty() const { return index.size() == 0; }
    const_iterator find(const auto& member) const { return index.find(member); }
    bool contains(const auto& member) const { return find(member) != end(); }

    /// Returns false if the member is already in the set.
    bool insert(const T& member) {
        if (contains(member)) return false;
        index.Add(member);
        return true;
    }
    bool erase(const auto& member) { return index.erase(member); }
    void clear() { index.clear(); }

    // Compares members in order, so {1, 2} doesn't equal {2, 1}.
    bool operator==(const OrderedSet& other) const { return std::ranges::equal(*this, other); }

private:
    Index index;
};

}  // namespace Engine
