#pragma once

#include "engine/input/Ray.h"
#include "engine/scene/Component.h"

#include <span>

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Engine {

/// Shows the world without perspective, along its own negative z axis. It has the same middle as the canvases; a wide
/// window shows more to the sides.
///
/// One `forCanvases` sees these instead, in their own units: it only turns places into others, since canvases are drawn
/// without any.
class Camera final : public Component {
public:
    /// What the game and the pointer mean by "the camera"; empty when none works.
    static Ref<Camera> Main();
    static Ref<Camera> ForCanvases();
    /// All that work, in the order in which they draw.
    static std::span<const Ref<Camera>> All();

    /// Half of what it shows upwards on a screen of the reference shape.
    float HalfHeight() const { return halfHeight; }
    void SetHalfHeight(float value) { halfHeight = value; }
    int Order() const { return order; }

    /// From the world into the whole window's clip space.
    glm::mat4 ToClip() const;

    // Points of the screen are in pixels from its lower left corner, as everywhere.
    Ray ScreenPointToRay(glm::vec2 screenPoint) const;
    glm::vec2 WorldToScreenPoint(glm::vec3 place) const;
    /// How far before the camera a place lies.
    float DepthOf(glm::vec3 place) const;
    glm::vec3 ScreenToWorldPoint(glm::vec2 screenPoint, float depth) const;
    // The same in shares of the screen, from (0, 0) at its lower left to (1, 1).
    glm::vec2 WorldToViewportPoint(glm::vec3 place) const;
    glm::vec3 ViewportToWorldPoint(glm::vec2 share, float depth) const;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    float halfHeight = 25;
    float depth = 500;  // how far it sees, before and behind itself
    int order = 0;
    bool main = true;
    bool forCanvases = false;

    BOOST_DESCRIBE_CLASS(Camera, (Component), (), (), (halfHeight, depth, order, main, forCanvases))
};

}  // namespace Engine
