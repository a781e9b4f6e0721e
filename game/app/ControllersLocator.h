#pragma once

#include "engine/objects/Own.h"
#include "engine/objects/Ref.h"
#include "engine/tasks/Task.h"
#include "engine/values/NameOf.h"
#include "framework/core/SingletonInstance.h"
#include "game/app/IController.h"
#include "game/app/Locator.h"

#include <string_view>
#include <vector>

namespace Controllers {

/// The registry of the game's controllers, found by class or interface.
///
/// The kernel's controllers exist from the registry's first use to the program's end; those of a battle come and go
/// with it. All are called in the order of registration, except that a new one takes the place that was freed last.
class ControllersLocator final : public Engine::Object,
                                 public Tessaril::Locator<IController>,
                                 public Orvex::Core::SingletonOf<ControllersLocator> {
public:
    ControllersLocator();

    bool IsInitialized() const { return isInitialized; }
    /// Initialises all controllers at the same time; ends when the last one is ready.
    Engine::Task<> InitializeAsync();
    void Start();
    void Update();
    void OnApplicationFocus(bool value);
    /// Disposes all controllers but keeps them registered.
    void Dispose();

    /// Adds a controller and starts to initialise it. If a `T` is registered already, logs an error and does nothing.
    template <class T>
    Engine::Task<> Register(Engine::Own<T> controller) {
        const bool isTaken = static_cast<bool>(TryGet<T>());
        return Register(std::move(controller), isTaken);
    }
    template <class T>
    Engine::Task<> Register() {
        return Register(Engine::Make<T>());
    }
    /// Removes and disposes the controller. References to it stay valid until the end of the frame.
    template <class T>
    void Unregister() {
        Unregister(TryGet<T>().template As<IController>(), Engine::NameOf<T>());
    }

private:
    Engine::Task<> Register(Engine::Own<IController> controller, bool isTaken);
    void Unregister(Engine::Ref<IController> controller, std::string_view type);
    void Add(Engine::Own<IController> controller);
    template <class T, class Action>
    void ForEach(Action action);

    std::vector<std::size_t> freeSlots;
    bool isInitialized = false;
};

/// The usual way to a controller: `::Controllers::Get<FeaturesController>()`.
template <class T>
Engine::Ref<T> Get() {
    return ControllersLocator::Singleton()->Get<T>();
}

}  // namespace Controllers
