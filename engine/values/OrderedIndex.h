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
    OrderedIndex(const OrderedIndex& other) {
        for (const auto& entry : other.entries) Add(entry);
    }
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
        const auto found = places.find(key);
        return found == places.end() ? entries.end() : *found;
    }
    const_iterator find(const auto& key) const { return const_cast<OrderedIndex*>(this)->find(key); }

    template <class... Arguments>
    iterator Add(Arguments&&... arguments) {
        entries.emplace_back(std::forward<Arguments>(arguments)...);
        const auto place = std::prev(entries.end());
        places.insert(place);
        return place;
    }

    iterator erase(const_iterator place) {
        places.erase(places.find(KeyOf()(*place)));
        return entries.erase(place);
    }
    bool erase(const auto& key) {
        const auto found = places.find(key);
        if (found == places.end()) return false;
        const auto place = *found;  // `key` may be part of this entry: not used once the entry is erased
        places.erase(found);
        entries.erase(place);
        return true;
    }
    void clear() {
        places.clear();
        entries.clear();
    }

private:
    void swap(OrderedIndex& other) noexcept {
        entries.swap(other.entries);  // moves no entry: all iterators stay valid
        places.swap(other.places);
    }

    // String keys can also be looked up by `string_view`, which saves a copy.
    static constexpr bool IsText = std::same_as<Key, std::string>;
    using Sought = std::conditional_t<IsText, std::string_view, Key>;

    struct Hash {
        using is_transparent = void;
        std::size_t operator()(const Sought& key) const { return std::hash<Sought>()(key); }
        std::size_t operator()(const iterator& place) const { return (*this)(Sought(KeyOf()(*place))); }
    };
    struct Equal {
        using is_transparent = void;
        static const Key& Of(const iterator& place) { return KeyOf()(*place); }
        static const auto& Of(const auto& key) { return key; }
        bool operator()(const auto& a, const auto& b) const { return Of(a) == Of(b); }
    };

    List entries;
    std::unordered_set<iterator, Hash, Equal> places;
};

}  // namespace Engine::Detail
