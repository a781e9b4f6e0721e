#pragma once

#include "engine/values/Format.h"
#include "framework/core/Exceptions.h"

#include <algorithm>
#include <list>
#include <string>
#include <string_view>
#include <utility>

namespace Orvex::Outline {

/// Items with unique keys, in the order in which they were added. Their addresses don't change. `Texts` provides the
/// name of the key and the two error messages.
template <class Item, class Texts>
class KeyedCollection {
public:
    /// Constructs an item from the arguments. Throws if its key is empty or already exists.
    template <class... Arguments>
    Item& Add(Arguments&&... arguments) {
        std::list<Item> added;
        const std::string& key = KeyOf(added.emplace_back(std::forward<Arguments>(arguments)...));
        CheckKey(key);
        if (Contains(key)) throw ArgumentException(Engine::Format(Texts::Exists, key));
        items.splice(items.end(), added);
        return items.back();
    }
    void Remove(std::string_view key) {
        CheckKey(key);
        const auto found = Find(items, key);
        if (found == items.end()) throw ArgumentException(Engine::Format(Texts::Absent, key));
        items.erase(found);
    }

    /// Null when there is none.
    Item* Get(std::string_view key) {
        const auto found = Find(items, key);
        return found == items.end() ? nullptr : &*found;
    }
    bool Contains(std::string_view key) const { return Find(items, key) != items.end(); }
    int Count() const { return static_cast<int>(items.size()); }

    auto begin() { return items.begin(); }
    auto end() { return items.end(); }

private:
    template <class Items>
    static auto Find(Items& items, std::string_view key) {
        return std::ranges::find_if(items, [key](const Item& item) { return KeyOf(item) == key; });
    }
    static void CheckKey(std::string_view key) {
        if (key.empty()) throw ArgumentNullException(Texts::Key, "Value cannot be null or empty.");
    }

    std::list<Item> items;
};

}  // namespace Orvex::Outline
