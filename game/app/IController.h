#pragma once

#include "engine/tasks/Task.h"

/// Interfaces of the controllers: long-lived objects, each of which owns one area of the game's logic.
namespace Controllers {

class IController {
public:
    virtual ~IController() = default;
    /// Does all the setup; constructors do none.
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
