#pragma once

#include "engine/objects/Own.h"
#include "engine/objects/Ref.h"

#include <concepts>

namespace Engine {

/// A separate key for a group of tweens, where the object itself is the key of others. Keep it as a field there.
class TweenTag {
public:
    TweenTag() : object(Make<Tag>()) {}

private:
    friend class TweenKey;
    struct Tag final : Object {};

    Own<Tag> object;
};

/// Identifies tweens, so that they can be ended together: a tag, or any object or variable.
class TweenKey {
public:
    TweenKey() = default;
    TweenKey(std::nullptr_t) {}
    template <class T>
    TweenKey(const T* target) : address(target) {
        if constexpr (std::derived_from<T, Object>) {
            object = const_cast<T*>(target);
            address = static_cast<const Object*>(target);
        }
    }
    TweenKey(const TweenTag& tag) : TweenKey(tag.object.Get()) {}
    template <std::derived_from<Object> T>
    TweenKey(const Ref<T>& target) : TweenKey(target.Get()) {}

    /// Whether the key's object is gone. Always false for a plain variable.
    bool IsGone() const { return object != Ref<Object>() && !object; }
    explicit operator bool() const { return address; }
    bool operator==(const TweenKey& other) const { return address == other.address && object == other.object; }

private:
    Ref<Object> object;
    const void* address = nullptr;
};

}  // namespace Engine
