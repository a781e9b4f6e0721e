#pragma once

#include "engine/input/Ray.h"
#include "engine/scene/Component.h"

#include <span>

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Engine {

/// An orthographic camera that looks along its own negative z axis. Its centre is also that of the canvases; a wide
/// window shows more at the sides.
///
/// A camera with `forCanvases` only converts points, in canvas units: canvases are drawn without a camera.
class Camera final : public Component {
public:
    /// The camera that the game and the pointer use; null if none is active.
    static Ref<Camera> Main();
    static Ref<Camera> ForCanvases();
    /// All active cameras of the world, in drawing order.
    static std::span<const Ref<Camera>> All();

    /// Half the height that the camera shows on a screen with the proportions of `Screen::ReferenceSize`, in world
    /// units.
    float HalfHeight() const { return halfHeight; }
    void SetHalfHeight(float value) { halfHeight = value; }
    int Order() const { return order; }

    /// Returns the matrix from world space to the clip space of the whole window.
    glm::mat4 ToClip() const;

    // Points on the screen are in pixels from its lower left corner.
    Ray ScreenPointToRay(glm::vec2 screenPoint) const;
    glm::vec2 WorldToScreenPoint(glm::vec3 worldPoint) const;
    /// Returns how far a point lies in front of the camera, along its viewing direction.
    float DepthOf(glm::vec3 worldPoint) const;
    glm::vec3 ScreenToWorldPoint(glm::vec2 screenPoint, float depth) const;
    // The same in shares of the screen, from (0, 0) at the lower left to (1, 1) at the upper right.
    glm::vec2 WorldToViewportPoint(glm::vec3 worldPoint) const;
    glm::vec3 ViewportToWorldPoint(glm::vec2 viewportPoint, float depth) const;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    float halfHeight = 25;
    float depth = 500;  // how far the camera sees, both in front of itself and behind
    int order = 0;
    bool main = true;
    bool forCanvases = false;

    BOOST_DESCRIBE_CLASS(Camera, (Component), (), (), (halfHeight, depth, order, main, forCanvases))
};

}  // namespace Engine
