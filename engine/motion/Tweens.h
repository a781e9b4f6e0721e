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

/// All that can be moved, by the names of what changes: what, where to, in how many seconds.
///
/// `Tweens::Scale(button, 1.2f, 0.25f).SetEase(Ease::OutSine)`
namespace Engine::Tweens {

/// The place of an object, given by the object, by any component on it or by itself.
class Placed {
public:
    template <class T>
    Placed(const T& thing) {
        const Ref ref(thing);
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

// In the world.
Tween Position(Placed what, glm::vec3 to, float seconds);
Tween PositionAxis(Placed what, int axis, float to, float seconds);
Tween Rotation(Placed what, glm::quat to, float seconds);

// In the parent's space.
Tween LocalPosition(Placed what, glm::vec3 to, float seconds);
Tween LocalPositionAxis(Placed what, int axis, float to, float seconds);
Tween LocalRotation(Placed what, glm::quat to, float seconds);
/// Angle by angle, in degrees; more than 360 are more than one turn.
Tween LocalEulerAngles(Placed what, glm::vec3 to, float seconds);
Tween Scale(Placed what, glm::vec3 to, float seconds);
Tween Scale(Placed what, float to, float seconds);

// On a canvas.
Tween AnchoredPosition(Placed what, glm::vec2 to, float seconds);
Tween AnchoredPositionAxis(Placed what, int axis, float to, float seconds);
Tween Size(Placed what, glm::vec2 to, float seconds);
Tween Alpha(Ref<CanvasGroup> what, float to, float seconds);
Tween Alpha(Ref<Graphic> what, float to, float seconds);
Tween Color(Ref<Graphic> what, glm::vec4 to, float seconds);

Tween Alpha(Ref<SpriteRenderer> what, float to, float seconds);
Tween Color(Ref<SpriteRenderer> what, glm::vec4 to, float seconds);

// Moves that may act on one thing together: each adds its own way to what the others do.
Tween AddPosition(Placed what, glm::vec3 way, float seconds);
Tween AddLocalPosition(Placed what, glm::vec3 way, float seconds);
Tween AddAnchoredPosition(Placed what, glm::vec2 way, float seconds);

/// Through points in the world, on a smooth line and at an even speed. Starts where the object stands.
///
/// With `lookAhead` it faces the place that lies this share of the way before it; 1 is the line's end.
Tween Path(Placed what, std::vector<glm::vec3> points, float seconds, std::optional<float> lookAhead = {});
/// The points of a simple arc, which passes this high above the middle.
std::vector<glm::vec3> Arc(glm::vec3 from, glm::vec3 to, float height);

// Knocks the object, which swings back to where it was. `swings` is their number in a second, `elasticity` (0 to 1) how
// far it swings to the other side.
Tween PunchRotation(Placed what, glm::vec3 degrees, float seconds, int swings = 10, float elasticity = 1);
Tween PunchScale(Placed what, glm::vec3 by, float seconds, int swings = 10, float elasticity = 1);

/// Calls after this time.
Tween Call(float seconds, std::function<void()> callback);

/// Any value of any object: `get(object)` tells the present one, `set(object, value)` changes it.
template <class Target, class Get, class Set, class T>
Tween To(const Target& target, Get get, Set set, T to, float seconds) {
    using Object = std::remove_reference_t<decltype(*Ref(target))>;
    return Tween(
        new Detail::ValueTween<Object, T, Get, Set>(target, std::move(get), std::move(set), std::move(to), seconds));
}

/// The same between two values that are given, such as numbers that count up.
template <class Target, class Set, class T>
Tween FromTo(const Target& target, T from, T to, Set set, float seconds) {
    return To(target, [from](const auto&) { return from; }, std::move(set), to, seconds);
}

}  // namespace Engine::Tweens
