#pragma once

#include "engine/tasks/Task.h"

/// The long-lived objects that own one area of the game's logic each, and the calls they may ask for.
namespace Controllers {

class IController {
public:
    virtual ~IController() = default;
    /// Where its work begins; its constructor does nothing.
    virtual Engine::Task<> InitializeAsync() = 0;
};

/// Called once, after all controllers have initialised.
class IStartableController {
public:
    virtual ~IStartableController() = default;
    virtual void Start() = 0;
};

/// Called every frame.
class IUpdatableController {
public:
    virtual ~IUpdatableController() = default;
    virtual void Update() = 0;
};

class IApplicationFocusController {
public:
    virtual ~IApplicationFocusController() = default;
    virtual void OnApplicationFocus(bool value) = 0;
};

}  // namespace Controllers
