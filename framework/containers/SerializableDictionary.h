#pragma once

#include "framework/core/Exceptions.h"

#include <algorithm>
#include <cstddef>
#include <ranges>
#include <unordered_map>
#include <utility>
#include <vector>

#include <boost/describe.hpp>

namespace Orvex::Grimcase {

/// A dictionary for configurations and screens. It is stored as a list in the designer's order, which is also the order
/// of iteration. If a key occurs twice, the first entry counts and all of them are flagged.
template <class TKey, class TValue>
class SerializableDictionary {
public:
    struct KeyValuePair {
        TKey Key{};
        TValue Value{};
        bool HasCollision = false;

        BOOST_DESCRIBE_CLASS(KeyValuePair, (), (Key, Value, HasCollision), (), ())
    };

    SerializableDictionary() = default;
    explicit SerializableDictionary(std::vector<KeyValuePair> entries) : list(std::move(entries)) { OnLoaded(); }

    int Count() const { return static_cast<int>(indexByKey.size()); }
    bool ContainsKey(const TKey& key) const { return indexByKey.contains(key); }
    /// Null if there is no such key.
    const TValue* TryGetValue(const TKey& key) const {
        const auto index = indexByKey.find(key);
        return index != indexByKey.end() ? &list[index->second].Value : nullptr;
    }
    const TValue& operator[](const TKey& key) const {
        if (const auto* value = TryGetValue(key)) return *value;
        throw ArgumentException("The given key was not present in the dictionary.");
    }

    /// The entries that count: `for (const auto& entry : rewards.Entries()) Show(entry.Key, entry.Value);`
    auto Entries() const {
        const auto counts = [this](const KeyValuePair& entry) { return TryGetValue(entry.Key) == &entry.Value; };
        return list | std::views::filter(counts);
    }
    auto Keys() const { return Entries() | std::views::transform(&KeyValuePair::Key); }
    auto Values() const { return Entries() | std::views::transform(&KeyValuePair::Value); }

    /// The keys that occur more than once.
    const std::vector<TKey>& Collisions() const { return collisions; }

    void Add(TKey key, TValue value) {
        if (ContainsKey(key)) throw ArgumentException("An item with the same key has already been added.");
        Set(std::move(key), std::move(value));
    }
    /// Replaces the key's entry, or adds one.
    void Set(TKey key, TValue value) {
        const auto [index, isNew] = indexByKey.try_emplace(key, list.size());
        if (isNew) list.emplace_back();
        list[index->second] = {std::move(key), std::move(value)};
    }
    /// Removes the entry that counts. Later ones with the same key stay in the list, but are only found after the next
    /// load.
    bool Remove(const TKey& key) {
        const auto removed = indexByKey.extract(key);
        if (!removed) return false;
        list.erase(list.begin() + static_cast<std::ptrdiff_t>(removed.mapped()));
        for (auto& [other, index] : indexByKey) index -= index > removed.mapped() ? 1 : 0;
        return true;
    }
    void Clear() { *this = {}; }

    /// Builds the index after the list has been read.
    void OnLoaded() {
        indexByKey.clear();
        collisions.clear();
        for (std::size_t i = 0; i < list.size(); ++i) {
            const auto& key = list[i].Key;
            if (!indexByKey.try_emplace(key, i).second && !IsCollision(key)) collisions.push_back(key);
        }
        for (auto& entry : list) entry.HasCollision = IsCollision(entry.Key);
    }

private:
    bool IsCollision(const TKey& key) const { return std::ranges::find(collisions, key) != collisions.end(); }

    std::vector<KeyValuePair> list;
    std::vector<TKey> collisions;
    std::unordered_map<TKey, std::size_t> indexByKey;

    BOOST_DESCRIBE_CLASS(SerializableDictionary, (), (), (), (list, collisions))
};

}  // namespace Orvex::Grimcase
