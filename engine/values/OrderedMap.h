/*
 * Implements a map on top of `OrderedIndex`, with pairs of key and value as entries. Lookups pass
 * through `find`, and additions through `try_emplace`, which searches first because the index
 * itself doesn't check for duplicates. Iteration follows the list, so replacing a value changes no
 * order, whereas a key that is erased and added again moves to the end.
 */
#pragma once

#include "engine/values/OrderedIndex.h"

#include <algorithm>
#include <initializer_list>
#include <stdexcept>
#include <utility>

namespace Engine {

/// A map that keeps the order in which keys were added. A value's address stays valid until it is erased.
template <class Key, class Value>
class OrderedMap {
    // Tells the index where an entry keeps its key. The key is const because changing it in place
    // would leave its position in the wrong hash bucket.
    struct KeyOfEntry {
        const Key& operator()(const std::pair<const Key, Value>& entry) const { return entry.first; }
    };
    using Index = Detail::OrderedIndex<Key, std::pair<const Key, Value>, KeyOfEntry>;

public:
    using key_type = Key;
    using mapped_type = Value;
    using value_type = std::pair<const Key, Value>;
    using iterator = typename Index::iterator;
    using const_iterator = typename Index::const_iterator;

    OrderedMap() = default;
    // If a key is listed twice, the first value wins.
    OrderedMap(std::initializer_list<value_type> entries) {
        for (const auto& [key, value] : entries) try_emplace(key, value);
    }

    iterator begin() { return index.begin(); }
    iterator end() { return index.end(); }
    const_iterator begin() const { return index.begin(); }
    const_iterator end() const { return index.end(); }
    std::size_t size() const { return index.size(); }
    bool empty() const { return index.size() == 0; }

    iterator find(const auto& key) { return index.find(key); }
    const_iterator find(const auto& key) const { return index.find(key); }
    bool contains(const auto& key) const { return find(key) != end(); }

    /// The key's value, or null.
    Value* TryGet(const auto& key) {
        const auto found = find(key);
        return found == end() ? nullptr : &found->second;
    }
    const Value* TryGet(const auto& key) const { return const_cast<OrderedMap*>(this)->TryGet(key); }
    /// Throws if the key is missing.
    Value& at(const auto& key) {
        if (auto* value = TryGet(key)) return *value;
        throw std::out_of_range("The map has no such key");
    }
    const Value& at(const auto& key) const { return const_cast<OrderedMap*>(this)->at(key); }
    // A missing key is added with a value built from no arguments: 0 for an `int`.
    Value& operator[](const Key& key) { return try_emplace(key).first->second; }

    /// Adds the value unless the key is there already.
    template <class... Arguments>
    std::pair<iterator, bool> try_emplace(const Key& key, Arguments&&... arguments) {
        // If the key exists, the arguments aren't used, so a value passed as an rvalue isn't moved
        // from.
        if (const auto found = find(key); found != end()) return {found, false};
        return {
            index.Add(
                std::piecewise_construct, std::forward_as_tuple(key),
                std::forward_as_tuple(std::forward<Arguments>(arguments)...)),
            true};
    }
    /// Adds or replaces; a replaced value keeps its place.
    std::pair<iterator, bool> insert_or_assign(const Key& key, Value value) {
        // A new key first gets a default value and is then assigned, so `Value` must be default
        // constructible. The returned flag is true if the key was new.
        const auto result = try_emplace(key);
        result.first->second = std::move(value);
        return result;
    }

    bool erase(const auto& key) { return index.erase(key); }
    // Returns the next position, with which a loop can continue after erasing.
    iterator erase(const_iterator position) { return index.erase(position); }
    void clear() { index.clear(); }

    // Order counts: {a: 1, b: 2} doesn't equal {b: 2, a: 1}.
    bool operator==(const OrderedMap& other) const
        requires std::equality_comparable<Value>
    {
        return std::ranges::equal(*this, other);
    }

private:
    Index index;
};

}  // namespace Engine
