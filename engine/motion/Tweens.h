#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/drawing/WorldGraphic.h"
#include "engine/motion/Tween.h"
#include "engine/motion/ValueTween.h"
#include "engine/scene/RectTransform.h"

#include <functional>
#include <optional>
#include <utility>
#include <vector>

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

/// Creates tweens. Each function is named after the property that it animates, and takes the target, the end value and
/// the duration in seconds.
///
/// `Tweens::Scale(button, 1.2f, 0.25f).SetEase(Ease::OutSine)`
namespace Engine::Tweens {

/// The transform of an object, given as the object, any component on it or the transform itself.
class TransformTarget {
public:
    template <class T>
    TransformTarget(const T& source) {
        const Ref ref(source);
        if (!ref) return;
        if constexpr (requires { ref->GetTransform(); }) {
            transform = &ref->GetTransform();
        } else {
            transform = ref;
        }
    }

    operator Ref<Transform>() const { return transform; }
    operator Ref<RectTransform>() const { return transform.As<RectTransform>(); }

private:
    Ref<Transform> transform;
};

// In world space.
Tween Position(TransformTarget target, glm::vec3 to, float seconds);
Tween PositionAxis(TransformTarget target, int axis, float to, float seconds);
Tween Rotation(TransformTarget target, glm::quat to, float seconds);

// In the parent's space.
Tween LocalPosition(TransformTarget target, glm::vec3 to, float seconds);
Tween LocalPositionAxis(TransformTarget target, int axis, float to, float seconds);
Tween LocalRotation(TransformTarget target, glm::quat to, float seconds);
/// In degrees, each angle on its own; a difference of more than 360 makes more than one turn.
Tween LocalEulerAngles(TransformTarget target, glm::vec3 to, float seconds);
Tween Scale(TransformTarget target, glm::vec3 to, float seconds);
Tween Scale(TransformTarget target, float to, float seconds);

// On a canvas.
Tween AnchoredPosition(TransformTarget target, glm::vec2 to, float seconds);
Tween AnchoredPositionAxis(TransformTarget target, int axis, float to, float seconds);
Tween Size(TransformTarget target, glm::vec2 to, float seconds);
Tween Alpha(Ref<CanvasGroup> target, float to, float seconds);
Tween Alpha(Ref<Graphic> target, float to, float seconds);
Tween Color(Ref<Graphic> target, glm::vec4 to, float seconds);

Tween Alpha(Ref<SpriteRenderer> target, float to, float seconds);
Tween Color(Ref<SpriteRenderer> target, glm::vec4 to, float seconds);

// Relative movements. Several can act on one object at the same time: their offsets add up.
Tween AddPosition(TransformTarget target, glm::vec3 offset, float seconds);
Tween AddLocalPosition(TransformTarget target, glm::vec3 offset, float seconds);
Tween AddAnchoredPosition(TransformTarget target, glm::vec2 offset, float seconds);

/// Moves the object along a smooth curve through points in world space, starting at its current position. The spacing
/// of the points doesn't affect its speed.
///
/// With `lookAhead` the object faces the point that is this fraction of the path's length ahead; 1 is the path's end.
Tween Path(TransformTarget target, std::vector<glm::vec3> points, float seconds, std::optional<float> lookAhead = {});
/// Returns the points of a simple arc for `Path`, which passes this high above the midpoint.
std::vector<glm::vec3> Arc(glm::vec3 from, glm::vec3 to, float height);

// Makes the object swing around its current value, less and less. `swings` is the number of swings to either side in a
// second, `elasticity` (0 to 1) how far it swings to the opposite side.
Tween PunchRotation(TransformTarget target, glm::vec3 degrees, float seconds, int swings = 10, float elasticity = 1);
Tween PunchScale(TransformTarget target, glm::vec3 by, float seconds, int swings = 10, float elasticity = 1);

/// Runs the callback after this time.
Tween Call(float seconds, std::function<void()> callback);

/// Animates any value of any object: `get(object)` returns the current value, `set(object, value)` changes it.
template <class Target, class Get, class Set, class T>
Tween To(const Target& target, Get get, Set set, T to, float seconds) {
    using Object = std::remove_reference_t<decltype(*Ref(target))>;
    return Tween(
        new Detail::ValueTween<Object, T, Get, Set>(target, std::move(get), std::move(set), std::move(to), seconds));
}

/// The same with a given start value, for example for a number that counts up.
template <class Target, class Set, class T>
Tween FromTo(const Target& target, T from, T to, Set set, float seconds) {
    return To(target, [from](const auto&) { return from; }, std::move(set), to, seconds);
}

}  // namespace Engine::Tweens
