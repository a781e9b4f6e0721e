#pragma once

#include "engine/frame/Application.h"

#include <memory>
#include <utility>

/// The makers' services that the game reports to. None of them can be had on the desktop, so that each is an interface
/// with a local stand-in, which writes down what it is told.
namespace Outside {

/// One service of another maker. Tests put their own in its place.
template <class Service>
class Held {
public:
    static Service& Instance() {
        if (!service) SetInstance(Service::MakeLocal());
        return *service;
    }
    /// Until the program ends.
    static void SetInstance(std::unique_ptr<Service> other) {
        if (!service) Engine::Application::AtEnd([] { service.reset(); });
        service = std::move(other);
    }

private:
    static inline std::unique_ptr<Service> service;
};

}  // namespace Outside
