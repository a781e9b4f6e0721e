#pragma once

#include "engine/scene/Component.h"

#include <cstdint>

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace Engine {

/// The position, rotation and scale of a scene object. Every object has exactly one: on a canvas, a `RectTransform`.
///
/// World values are up to date whenever they are read. Angles are in degrees.
class Transform : public Component {
public:
    // In the parent's space.
    virtual glm::vec3 LocalPosition() const { return localPosition; }
    virtual void SetLocalPosition(glm::vec3 position);
    glm::quat LocalRotation() const { return localRotation; }
    void SetLocalRotation(glm::quat rotation);
    glm::vec3 LocalEulerAngles() const;
    void SetLocalEulerAngles(glm::vec3 degrees);
    glm::vec3 LocalScale() const { return localScale; }
    void SetLocalScale(glm::vec3 scale);
    void SetLocalScale(float scale) { SetLocalScale(glm::vec3(scale)); }

    glm::mat4 LocalToParent() const;

    // In the world.
    glm::vec3 Position() const { return glm::vec3(LocalToWorld()[3]); }
    void SetPosition(glm::vec3 position);
    glm::quat Rotation() const;
    void SetRotation(glm::quat rotation);
    glm::vec3 LossyScale() const;

    const glm::mat4& LocalToWorld() const;
    /// If the object or an ancestor is scaled to 0, this maps every point to the origin.
    glm::mat4 WorldToLocal() const;
    glm::vec3 TransformPoint(glm::vec3 local) const { return glm::vec3(LocalToWorld() * glm::vec4(local, 1)); }
    glm::vec3 InverseTransformPoint(glm::vec3 world) const { return glm::vec3(WorldToLocal() * glm::vec4(world, 1)); }
    glm::vec3 TransformDirection(glm::vec3 local) const { return Rotation() * local; }
    glm::vec3 InverseTransformDirection(glm::vec3 world) const { return glm::inverse(Rotation()) * world; }

    /// Changes whenever the world transform does, so that drawing can compare numbers instead of matrices.
    std::uint32_t ChangeCount() const { return changeCount; }

    /// The parent object's transform, or null.
    Transform* Parent() const;

protected:
    /// Marks the cached world transforms of this object and everything below as outdated.
    void MarkMoved();

    glm::vec3 localPosition{0};

private:
    friend class GameObject;

    /// Like `LossyScale`, but negative along mirrored axes.
    glm::vec3 WorldScale() const;

    glm::quat localRotation{1, 0, 0, 0};
    glm::vec3 localScale{1};
    mutable glm::mat4 localToWorld{1};
    mutable bool isDirty = true;
    std::uint32_t changeCount = 0;

    BOOST_DESCRIBE_CLASS(Transform, (Component), (), (localPosition), (localRotation, localScale))
};

}  // namespace Engine
