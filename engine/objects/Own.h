#pragma once

#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"

#include <concepts>
#include <cstddef>
#include <utility>

namespace Engine {

/// The unique owner of an object. The object is gone as soon as its owner is reset, overwritten or destroyed.
template <class T>
class Own {
public:
    Own() = default;
    Own(std::nullptr_t) {}
    Own(Own&& other) noexcept
        : pointer(std::exchange(other.pointer, nullptr)), object(std::exchange(other.object, nullptr)) {}
    template <class U>
        requires(!std::same_as<U, T> && std::convertible_to<U*, T*>)
    Own(Own<U>&& other) noexcept
        : pointer(std::exchange(other.pointer, nullptr)), object(std::exchange(other.object, nullptr)) {}
    ~Own() { Reset(); }

    Own& operator=(Own other) noexcept {
        std::swap(pointer, other.pointer);
        std::swap(object, other.object);
        return *this;
    }

    void Reset() noexcept {
        pointer = nullptr;
        if (auto* old = std::exchange(object, nullptr)) Detail::ReleaseObject(*old);
    }

    explicit operator bool() const { return pointer != nullptr; }
    T* operator->() const { return pointer; }
    T& operator*() const { return *pointer; }
    T* Get() const { return pointer; }

    /// Moves ownership to an `Own` of another type. The cast is unchecked: the object must be a `U`.
    template <class U>
    Own<U> As() && {
        Own<U> result;
        result.pointer = static_cast<U*>(std::exchange(pointer, nullptr));
        result.object = std::exchange(object, nullptr);
        return result;
    }

private:
    template <class>
    friend class Own;
    template <class U, class... Arguments>
    friend auto Make(Arguments&&... arguments);

    T* pointer = nullptr;
    Object* object = nullptr;
};

/// Creates an object. There is no other way to create one.
template <class T, class... Arguments>
auto Make(Arguments&&... arguments) {
    static_assert(std::derived_from<T, Object>, "Make is for objects; plain data needs no owner");
    Own<T> owner;
    owner.pointer = new T(std::forward<Arguments>(arguments)...);
    owner.object = owner.pointer;
    return owner;
}

}  // namespace Engine
