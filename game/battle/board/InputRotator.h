#pragma once

#include "engine/input/PointerHandlers.h"
#include "engine/scene/Component.h"

#include <boost/describe/class.hpp>

/// Lets the pointer turn its object like a plate on a table. Let go, it settles on the nearest step.
///
/// It sits on the collider that can be grabbed, or above it.
class InputRotator final : public Engine::Component, public Engine::IPressHandler {
protected:
    void OnPress(const Engine::PointerEvent& event) override;
    void OnRelease(const Engine::PointerEvent&) override { isRotateActive = false; }
    void OnUpdate() override;
    void OnDisabled() override { isRotateActive = false; }

private:
    /// Where the pointer is, in degrees around the object, on the ground that it stands on.
    float PointerAngle() const;
    void Settle();

    float stepAngle = 60;
    float snapSpeed = 10;  // the share of the remaining way that it goes in a second

    bool isRotateActive = false;
    float angle = 0;
    float grabbedAngle = 0;  // the pointer's, less the object's own

    BOOST_DESCRIBE_CLASS(InputRotator, (Engine::Component), (), (), (stepAngle, snapSpeed))
};
