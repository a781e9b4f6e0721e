#pragma once

#include "engine/objects/Object.h"
#include "engine/values/NameOf.h"

#include <compare>
#include <concepts>
#include <cstddef>
#include <functional>
#include <stdexcept>
#include <string_view>

namespace Engine {

template <class T>
class Own;

/// Thrown when a gone object is used.
class GoneError : public std::runtime_error {
public:
    explicit GoneError(std::string_view type);
};

/// A checked, non-owning pointer: `if (ref)` tests whether the object still exists; dereferencing throws if it doesn't.
///
/// `T` may be an interface or an incomplete type. Equality and hash don't change when the object is gone, so that a
/// `Ref` can be a map key.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}

    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(U* object) : pointer(object) {
        if (object) StoreIdentity(*object);
    }
    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(const Own<U>& owner) : Ref(owner.Get()) {}
    template <class U>
        requires(!std::same_as<U, T> && std::convertible_to<U*, T*>)
    Ref(const Ref<U>& other) : pointer(other.pointer), slot(other.slot), generation(other.generation) {}

    explicit operator bool() const { return Detail::Generations[slot] == generation; }

    T* operator->() const { return &Checked(); }
    T& operator*() const { return Checked(); }
    /// Returns the object, or null once it is gone.
    T* Get() const { return *this ? pointer : nullptr; }

    /// Casts to another type. The result is empty if the object isn't a `U` or is gone.
    template <class U>
    Ref<U> As() const {
        return Ref<U>(dynamic_cast<U*>(Get()));
    }

    /// Returns a number that identifies the object, even when it is gone.
    std::uint64_t Identity() const { return (std::uint64_t{generation} << 32) | slot; }

    template <class U>
    bool operator==(const Ref<U>& other) const {
        return slot == other.slot && generation == other.generation;
    }
    template <class U>
    bool operator==(U* object) const {
        return *this == Ref<U>(object);
    }
    template <class U>
    bool operator==(const Own<U>& owner) const {
        return *this == Ref<U>(owner);
    }
    bool operator==(std::nullptr_t) const { return !*this; }
    template <class U>
    std::strong_ordering operator<=>(const Ref<U>& other) const {
        const auto order = slot <=> other.slot;
        return order != 0 ? order : generation <=> other.generation;
    }

private:
    template <class>
    friend class Ref;

    template <class U>
    void StoreIdentity(U& object) {
        const Object* base;
        if constexpr (std::derived_from<U, Object>) {
            base = &object;
        } else {
            base = dynamic_cast<const Object*>(&object);
            if (!base) throw std::invalid_argument("Only objects made by Make can be referred to");
        }
        slot = base->slot;
        generation = base->generation;
    }

    T& Checked() const {
        if (!*this) [[unlikely]] {
            throw GoneError(FullNameOf<T>());
        }
        return *pointer;
    }

    T* pointer = nullptr;
    std::uint32_t slot = 0;  // no object uses slot 0, and its generation stays 0
    std::uint32_t generation = 1;
};

/// A reference that may stay empty in a file. A plain `Ref` has to be set there.
template <class T>
class OptionalRef : public Ref<T> {
public:
    using Ref<T>::Ref;
    OptionalRef() = default;
    OptionalRef(const Ref<T>& other) : Ref<T>(other) {}
};

template <class T>
Ref(T*) -> Ref<T>;
template <class T>
Ref(const Own<T>&) -> Ref<T>;

}  // namespace Engine

template <class T>
struct std::hash<Engine::OptionalRef<T>> : std::hash<Engine::Ref<T>> {};
template <class T>
struct std::hash<Engine::Ref<T>> {
    std::size_t operator()(const Engine::Ref<T>& ref) const { return std::hash<std::uint64_t>()(ref.Identity()); }
};
