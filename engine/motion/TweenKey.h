#pragma once

#include "engine/objects/Own.h"
#include "engine/objects/Ref.h"

#include <concepts>

namespace Engine {

/// A key of its own for a group of tweens, where the object itself is the key of others: a field of their maker.
class TweenTag {
public:
    TweenTag() : object(Make<Tag>()) {}

private:
    friend class TweenKey;
    struct Tag final : Object {};

    Own<Tag> object;
};

/// What a tween is filed under, so that it can be found and ended: a tag, or any object or variable.
class TweenKey {
public:
    TweenKey() = default;
    TweenKey(std::nullptr_t) {}
    template <class T>
    TweenKey(const T* thing) : address(thing) {
        if constexpr (std::derived_from<T, Object>) {
            object = const_cast<T*>(thing);
            address = static_cast<const Object*>(thing);
        }
    }
    TweenKey(const TweenTag& tag) : TweenKey(tag.object.Get()) {}
    template <std::derived_from<Object> T>
    TweenKey(const Ref<T>& thing) : TweenKey(thing.Get()) {}

    /// Its object is gone; a plain variable never is.
    bool IsGone() const { return object != Ref<Object>() && !object; }
    explicit operator bool() const { return address; }
    bool operator==(const TweenKey& other) const { return address == other.address && object == other.object; }

private:
    Ref<Object> object;
    const void* address = nullptr;
};

}  // namespace Engine
