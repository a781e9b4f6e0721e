#pragma once

#include "engine/objects/Ref.h"

#include <concepts>
#include <memory>
#include <utility>

namespace Orvex::Core {

template <class T>
concept HasDispose = requires(T& handle) { handle.Dispose(); };

/// A handle to something that can be ended, such as a subscription. `Dispose()` ends it and may be called repeatedly;
/// destroying the handle does **not** end it. Copies refer to the same thing.
class Disposable {
public:
    /// What the copies of a handle share: implements `Dispose()`.
    class Target {
    public:
        virtual ~Target() = default;
        virtual void Dispose() = 0;
        virtual bool IsSameAs(const Target& other) const { return this == &other; }
    };

    Disposable() = default;
    explicit Disposable(std::shared_ptr<Target> target) : target(std::move(target)) {}

    /// Wraps a copy of any value that has a `Dispose()`, or a reference to such an object; a gone object counts as
    /// disposed.
    template <HasDispose T>
        requires(!std::same_as<T, Disposable>)
    Disposable(T handle) : target(std::make_shared<Handle<T>>(std::move(handle))) {}
    template <HasDispose T>
    Disposable(Engine::Ref<T> object) : target(std::make_shared<Handle<Engine::Ref<T>>>(object)) {}

    void Dispose() const {
        if (const auto keepAlive = target) keepAlive->Dispose();
    }

    bool operator==(const Disposable& other) const {
        return target == other.target || (target && other.target && target->IsSameAs(*other.target));
    }

private:
    template <class T>
    class Handle final : public Target {
    public:
        explicit Handle(T handle) : handle(std::move(handle)) {}

        void Dispose() override {
            if constexpr (HasDispose<T>) {
                handle.Dispose();
            } else if (handle) {
                handle->Dispose();
            }
        }
        bool IsSameAs(const Target& other) const override {
            if constexpr (std::equality_comparable<T>) {
                const auto* otherHandle = dynamic_cast<const Handle*>(&other);
                return otherHandle && otherHandle->handle == handle;
            } else {
                return this == &other;
            }
        }

    private:
        T handle;
    };

    std::shared_ptr<Target> target;
};

}  // namespace Orvex::Core
