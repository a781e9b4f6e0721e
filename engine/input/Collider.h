#pragma once

#include "engine/input/PointerHandlers.h"
#include "engine/input/Ray.h"

#include <optional>

#include <boost/describe.hpp>

namespace Engine {

/// A shape in the world that the pointer can hit. Sizes are in the object's local space.
class Collider : public Component {
public:
    /// Returns the distance to the shape, in lengths of the ray's direction; empty if the ray misses it.
    std::optional<float> Raycast(const Ray& ray) const;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    virtual std::optional<float> Intersect(const Ray& local) const = 0;

    glm::vec3 center{0};

    BOOST_DESCRIBE_CLASS(Collider, (Component), (), (center), ())
};

class BoxCollider final : public Collider {
public:
    void SetBox(glm::vec3 newCenter, glm::vec3 newSize);

private:
    std::optional<float> Intersect(const Ray& local) const override;

    glm::vec3 size{1};

    BOOST_DESCRIBE_CLASS(BoxCollider, (Collider), (), (), (size))
};

/// A horizontal disc.
class DiscCollider final : public Collider {
public:
    void SetRadius(float value) { radius = value; }

private:
    std::optional<float> Intersect(const Ray& local) const override;

    float radius = 0.5f;

    BOOST_DESCRIBE_CLASS(DiscCollider, (Collider), (), (), (radius))
};

/// Returns the nearest collider along the ray.
PointerHit FindCollider(const Ray& ray);
/// Returns the nearest collider under a point of the screen, as seen by the main camera.
PointerHit FindCollider(glm::vec2 screenPoint);

}  // namespace Engine
