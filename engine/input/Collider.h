#pragma once

#include "engine/input/PointerHandlers.h"
#include "engine/input/Ray.h"

#include <optional>

#include <boost/describe.hpp>

namespace Engine {

/// A shape in the world that the pointer can meet. Sizes are in the object's own space.
class Collider : public Component {
public:
    /// How many lengths of its direction along the ray the shape begins.
    std::optional<float> Raycast(const Ray& ray) const;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    virtual std::optional<float> Meet(const Ray& local) const = 0;

    glm::vec3 center{0};

    BOOST_DESCRIBE_CLASS(Collider, (Component), (), (center), ())
};

class BoxCollider final : public Collider {
public:
    void SetBox(glm::vec3 newCenter, glm::vec3 newSize);

private:
    std::optional<float> Meet(const Ray& local) const override;

    glm::vec3 size{1};

    BOOST_DESCRIBE_CLASS(BoxCollider, (Collider), (), (), (size))
};

/// A round face that looks up.
class DiscCollider final : public Collider {
public:
    void SetRadius(float value) { radius = value; }

private:
    std::optional<float> Meet(const Ray& local) const override;

    float radius = 0.5f;

    BOOST_DESCRIBE_CLASS(DiscCollider, (Collider), (), (), (radius))
};

/// The first collider along the ray.
PointerHit FindCollider(const Ray& ray);
/// The first one under a point of the screen, as the main camera sees it.
PointerHit FindCollider(glm::vec2 screenPoint);

}  // namespace Engine
