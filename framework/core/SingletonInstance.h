#pragma once

#include "engine/frame/Application.h"
#include "engine/objects/Finally.h"
#include "engine/objects/Own.h"
#include "engine/values/NameOf.h"
#include "framework/core/Exceptions.h"

#include <atomic>
#include <concepts>
#include <mutex>
#include <string>
#include <type_traits>
#include <utility>

namespace Orvex::Core {

/// Holds a singleton. It is created on first use, from any thread, and lives until the program ends. An
/// `Engine::Object` can only be created on the main thread, so ask for it there first.
///
/// Constant-initialised, so that other static objects can use it while they are being initialised.
template <class T>
class SingletonInstance {
    static constexpr bool IsObject = std::derived_from<T, Engine::Object>;

public:
    using Reference = std::conditional_t<IsObject, Engine::Ref<T>, T*>;
    /// Returns an instance owned elsewhere, or null. Null is cached like any other result.
    using Factory = Reference (*)();

    /// Without a factory, creates and owns a `T`.
    constexpr explicit SingletonInstance(Factory valueFactory = nullptr) : valueFactory(valueFactory) {}
    SingletonInstance(const SingletonInstance&) = delete;
    SingletonInstance& operator=(const SingletonInstance&) = delete;

    Reference GetInstance() {
        if (!created.load(std::memory_order_acquire)) [[unlikely]] {
            Create();
        }
        return instance;
    }
    bool IsCreated() const { return created.load(std::memory_order_relaxed); }

private:
    void Create() {
        static thread_local bool isCreating = false;
        if (isCreating) {  // would deadlock on the mutex
            throw InvalidOperationException(
                std::string(Engine::NameOf<T>()) + " asks for its own singleton while it is being made");
        }
        const std::lock_guard lock(locker);
        if (created.load(std::memory_order_relaxed)) return;
        isCreating = true;
        const Engine::Finally done([] { isCreating = false; });
        instance = valueFactory ? valueFactory() : CreateOwned();
        created.store(true, std::memory_order_release);
        Engine::Application::AtExit([this] { Reset(); });
    }

    Reference CreateOwned() {
        if constexpr (IsObject) {
            owner = new Engine::Own<T>(Engine::Make<T>());
            return *owner;
        } else {
            return owner = new T();
        }
    }

    void Reset() {
        created = false;
        instance = {};
        delete std::exchange(owner, nullptr);
    }

    Factory valueFactory;
    Reference instance{};
    /// A raw pointer, so that static destruction leaves the instance alone: what it needs may be gone by then.
    std::conditional_t<IsObject, Engine::Own<T>, T>* owner = nullptr;
    std::atomic<bool> created = false;
    std::mutex locker;
};

/// Base class of singletons. A class that can't simply be default-constructed returns its instance from a static
/// `FindSingleton()`.
template <class T>
class SingletonOf {
public:
    static auto Singleton() { return Holder().GetInstance(); }
    static bool IsSingletonCreated() { return Holder().IsCreated(); }

private:
    static auto& Holder() {
        if constexpr (requires { T::FindSingleton(); }) {
            static constinit SingletonInstance<T> singleton(&T::FindSingleton);
            return singleton;
        } else {
            static constinit SingletonInstance<T> singleton;
            return singleton;
        }
    }
};

/// Base class of scene components that exist once. They register themselves when they start; until then, and once they
/// are gone, `Singleton()` is null.
template <class T>
class SceneSingletonOf {
public:
    static Engine::Ref<T> Singleton() { return singleton; }
    static bool IsSingletonCreated() { return static_cast<bool>(singleton); }

protected:
    static void SetSingleton(Engine::Ref<T> instance) { singleton = instance; }

private:
    static inline Engine::Ref<T> singleton;
};

}  // namespace Orvex::Core
