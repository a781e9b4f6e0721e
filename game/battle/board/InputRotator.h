#pragma once

#include "engine/input/PointerHandlers.h"
#include "engine/scene/Component.h"

#include <boost/describe/class.hpp>

/// Lets the player turn the object like a turntable. Once released, it settles at the nearest step.
///
/// Belongs on the object with the collider to grab, or on one of its parents.
class InputRotator final : public Engine::Component, public Engine::IPressHandler {
protected:
    void OnPress(const Engine::PointerEvent& event) override;
    void OnRelease(const Engine::PointerEvent&) override { isRotateActive = false; }
    void OnUpdate() override;
    void OnDisabled() override { isRotateActive = false; }

private:
    /// The direction from the object to the pointer, in degrees on the ground plane.
    float PointerAngle() const;
    void SnapToStep();

    float stepAngle = 60;
    float snapSpeed = 10;  // fraction of the remaining angle covered per second

    bool isRotateActive = false;
    float angle = 0;
    float grabOffset = 0;  // pointer angle minus object angle, when grabbed

    BOOST_DESCRIBE_CLASS(InputRotator, (Engine::Component), (), (), (stepAngle, snapSpeed))
};
