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
        auto& service = Owner();
        if (!service) SetInstance(Service::MakeLocal());
        return *service;
    }
    /// Until the program ends.
    static void SetInstance(auto other) {
        auto& service = Owner();
        if (!service) Engine::Application::AtEnd([] { Owner() = {}; });
        service = std::move(other);
    }

private:
    /// Of the kind that the service's `MakeLocal` gives: those with tasks of their own are objects.
    static auto& Owner() {
        static decltype(Service::MakeLocal()) owner;
        return owner;
    }
};

}  // namespace Outside
