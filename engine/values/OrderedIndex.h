/*
 * Keeps entries in a linked list, and their list positions in a hash set that hashes and compares
 * each position by the key found there. A key is thus stored once, in its entry, and a lookup goes
 * from key to position to entry. Both containers must change together: adding fills the list
 * first, and erasing starts with the set, because a position can be hashed only while its entry
 * exists.
 */
#pragma once

#include <concepts>
#include <functional>
#include <list>
#include <string>
#include <string_view>
#include <unordered_set>
#include <utility>

namespace Engine::Detail {

/// Entries in the order in which they were added, with fast lookup by key. Implements `OrderedMap` and `OrderedSet`.
template <class Key, class Entry, class KeyOf>
class OrderedIndex {
    using List = std::list<Entry>;

public:
    using iterator = typename List::iterator;
    using const_iterator = typename List::const_iterator;

    OrderedIndex() = default;
    OrderedIndex(OrderedIndex&& other) noexcept { swap(other); }
    // Copied positions would point into the other list, so the entries are added anew, in the same
    // order.
    OrderedIndex(const OrderedIndex& other) {
        for (const auto& entry : other.entries) Add(entry);
    }
    // Taking `other` by value serves both copying and moving; the old entries leave with the
    // parameter.
    OrderedIndex& operator=(OrderedIndex other) noexcept {
        swap(other);
        return *this;
    }

    iterator begin() { return entries.begin(); }
    iterator end() { return entries.end(); }
    const_iterator begin() const { return entries.begin(); }
    const_iterator end() const { return entries.end(); }
    std::size_t size() const { return entries.size(); }

    iterator find(const auto& key) {
        const auto found = byKey.find(key);
        return found == byKey.end() ? entries.end() : *found;
    }
    const_iterator find(const auto& key) const { return const_cast<OrderedIndex*>(this)->find(key); }

    // The key must not be in the index yet: the set would refuse a second position with an equal
    // key, while the list would keep the entry.
    template <class... Arguments>
    iterator Add(Arguments&&... arguments) {
        entries.emplace_back(std::forward<Arguments>(arguments)...);
        const auto position = std::prev(entries.end());
        byKey.insert(position);
        return position;
    }

    // `position` must not be `end()`, as its key is read. Returns the position after the erased
    // entry.
    iterator erase(const_iterator position) {
        byKey.erase(byKey.find(KeyOf()(*position)));
        return entries.erase(position);
    }
    bool erase(const auto& key) {
        const auto found = byKey.find(key);
        if (found == byKey.end()) return false;
        const auto position = *found;  // `key` may be part of this entry: not used once the entry is erased
        byKey.erase(found);
        entries.erase(position);
        return true;
    }
    void clear() {
        byKey.clear();
        entries.clear();
    }

private:
    void swap(OrderedIndex& other) noexcept {
        entries.swap(other.entries);  // moves no entry: all iterators stay valid
        byKey.swap(other.byKey);
    }

    // String keys can also be looked up by `string_view`, which saves a copy.
    static constexpr bool IsText = std::same_as<Key, std::string>;
    using LookupKey = std::conditional_t<IsText, std::string_view, Key>;

    // A position hashes like the key it points to, so a search by key reaches the same bucket.
    struct Hash {
        using is_transparent = void;
        std::size_t operator()(const LookupKey& key) const { return std::hash<LookupKey>()(key); }
        std::size_t operator()(const iterator& position) const { return (*this)(LookupKey(KeyOf()(*position))); }
    };
    struct Equal {
        using is_transparent = void;
        static const Key& Of(const iterator& position) { return KeyOf()(*position); }
        static const auto& Of(const auto& key) { return key; }
        bool operator()(const auto& a, const auto& b) const { return Of(a) == Of(b); }
    };

    List entries;
    std::unordered_set<iterator, Hash, Equal> byKey;
};

}  // namespace Engine::Detail
