#include "engine/scene/Transform.h"

#include "engine/scene/GameObject.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

float PositiveDegrees(float radians) {
    constexpr float Rounding = 0.001f;  // a rounding error below 0 must not become 360
    const float degrees = glm::degrees(radians);
    return degrees < -Rounding ? degrees + 360 : std::max(degrees, 0.0f);
}

}  // namespace

void Transform::SetLocalPosition(glm::vec3 position) {
    localPosition = position;
    MarkMoved();
}

void Transform::SetLocalRotation(glm::quat rotation) {
    localRotation = rotation;
    MarkMoved();
}

void Transform::SetLocalScale(glm::vec3 scale) {
    localScale = scale;
    MarkMoved();
}

// The rotation order is z, x, y, so that a figure's heading and tilt stay separate.
glm::vec3 Transform::LocalEulerAngles() const {
    const auto m = glm::mat3_cast(localRotation);
    const float sinX = std::clamp(-m[2][1], -1.0f, 1.0f);
    if (std::abs(sinX) > 0.99999f)
        return {PositiveDegrees(std::asin(sinX)), PositiveDegrees(std::atan2(-m[0][2], m[0][0])), 0};
    return {
        PositiveDegrees(std::asin(sinX)), PositiveDegrees(std::atan2(m[2][0], m[2][2])),
        PositiveDegrees(std::atan2(m[0][1], m[1][1]))};
}

void Transform::SetLocalEulerAngles(glm::vec3 degrees) {
    const auto angles = glm::radians(degrees);
    SetLocalRotation(
        glm::angleAxis(angles.y, glm::vec3(0, 1, 0)) * glm::angleAxis(angles.x, glm::vec3(1, 0, 0)) *
        glm::angleAxis(angles.z, glm::vec3(0, 0, 1)));
}

Transform* Transform::Parent() const {
    const auto* parent = GetGameObject().Parent();
    return parent ? &parent->GetTransform() : nullptr;
}

void Transform::SetPosition(glm::vec3 position) {
    const auto* parent = Parent();
    SetLocalPosition(parent ? parent->InverseTransformPoint(position) : position);
}

glm::quat Transform::Rotation() const {
    const auto* parent = Parent();
    return parent ? parent->Rotation() * localRotation : localRotation;
}

void Transform::SetRotation(glm::quat rotation) {
    const auto* parent = Parent();
    SetLocalRotation(parent ? glm::inverse(parent->Rotation()) * rotation : rotation);
}

glm::vec3 Transform::LossyScale() const {
    const auto& world = LocalToWorld();
    return {glm::length(glm::vec3(world[0])), glm::length(glm::vec3(world[1])), glm::length(glm::vec3(world[2]))};
}

glm::vec3 Transform::WorldScale() const {
    const auto unrotated = glm::transpose(glm::mat3_cast(Rotation())) * glm::mat3(LocalToWorld());
    const auto mirrored = glm::lessThan(glm::vec3(unrotated[0][0], unrotated[1][1], unrotated[2][2]), glm::vec3(0));
    return glm::mix(LossyScale(), -LossyScale(), mirrored);
}

glm::mat4 Transform::LocalToParent() const {
    glm::mat4 local = glm::mat4_cast(localRotation);
    for (int axis = 0; axis < 3; ++axis) local[axis] *= localScale[axis];
    local[3] = glm::vec4(LocalPosition(), 1);
    return local;
}

const glm::mat4& Transform::LocalToWorld() const {
    if (!isDirty) return localToWorld;
    const auto* parent = Parent();
    localToWorld = parent ? parent->LocalToWorld() * LocalToParent() : LocalToParent();
    isDirty = false;
    return localToWorld;
}

glm::mat4 Transform::WorldToLocal() const {
    const auto& world = LocalToWorld();
    return glm::determinant(world) != 0 ? glm::inverse(world) : glm::mat4(glm::mat3(0));
}

// If this is marked, everything below is marked already: reading a world transform updates all those above.
void Transform::MarkMoved() {
    if (isDirty) return;
    isDirty = true;
    ++changeCount;
    for (const auto& child : GetGameObject().Children()) child->GetTransform().MarkMoved();
}

}  // namespace Engine
