#pragma once

#include "engine/frame/Application.h"

#include <memory>
#include <utility>

/// Third-party services. None of them is available on the desktop, so each is an interface with a local stand-in; those
/// that the game reports to write down what they receive.
namespace Sdk {

/// Base of the services: holds the only instance, which tests can replace.
template <class Service>
class ReplaceableInstance {
public:
    static Service& Instance() {
        auto& service = Owner();
        if (!service) SetInstance(Service::MakeLocal());
        return *service;
    }
    /// Replaces the instance until the program ends.
    static void SetInstance(auto instance) {
        auto& service = Owner();
        if (!service) Engine::Application::AtExit([] { Owner() = {}; });
        service = std::move(instance);
    }

private:
    /// Holds what `MakeLocal` returns: an `Own` for services that are objects, otherwise a `unique_ptr`.
    static auto& Owner() {
        static decltype(Service::MakeLocal()) owner;
        return owner;
    }
};

}  // namespace Sdk
