#pragma once

#include "engine/assets/Asset.h"
#include "engine/values/NameOf.h"
#include "framework/core/Trace.h"
#include "game/app/ControllersLocator.h"

#include <string>

namespace Tutorials {

/// Returns the controller, or null after logging an error that names `caller`.
template <class T>
Engine::Ref<T> FindController(const Engine::Asset& caller) {
    if (auto controller = Controllers::ControllersLocator::Singleton()->TryGet<T>()) return controller;
    Orvex::Core::Logging::Trace::Fatal(caller.Name() + ": Failed to get " + std::string(Engine::NameOf<T>()));
    return {};
}

}  // namespace Tutorials
