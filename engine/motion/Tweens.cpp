/*
 * Builds tweens by pairing a getter and a setter for one property with a motion that calls them.
 * Functions that take an end value go through `To` to a `ValueTween`, which reads the start value
 * when it begins and then writes absolute values, so two of them on one property overwrite each
 * other. The `Add` and `Punch` functions go through `MakeAdditive`, whose motion writes only the
 * change since its last step. Both kinds check their `Ref` before they touch the target, so it may
 * disappear while the tween runs.
 */
#include "engine/motion/Tweens.h"

#include "engine/motion/PathTween.h"
#include "engine/motion/Sequence.h"

#include <cmath>
#include <numbers>

namespace Engine::Tweens {
namespace {

/// Creates an `AdditiveTween`. `offset(progress)` either grows to a final offset or returns to 0.
template <class Target, class T, class Get, class Set, class Offset>
Tween MakeAdditive(Ref<Target> target, T, Get get, Set set, Offset offset, float seconds) {
    // The unnamed parameter only supplies `T`, the type of the running total, which the lambdas
    // wouldn't reveal; its value is ignored. The motion subtracts the total it applied before:
    // with an offset of 10, progress 0.25 and then 0.5 add 2.5 each.
    return Tween(new Detail::AdditiveTween<Target, T, Get, Set, Offset>(target, get, set, std::move(offset), seconds));
}

// Getters and setters that several functions below share. Each lambda has its own type, so `To`
// and `MakeAdditive` create a separate motion class for each pair, with no indirect call.
constexpr auto GetPosition = [](const Transform& transform) { return transform.Position(); };
constexpr auto SetPosition = [](Transform& transform, glm::vec3 value) { transform.SetPosition(value); };
constexpr auto GetLocalPosition = [](const Transform& transform) { return transform.LocalPosition(); };
constexpr auto SetLocalPosition = [](Transform& transform, glm::vec3 value) { transform.SetLocalPosition(value); };
constexpr auto GetScale = [](const Transform& transform) { return transform.LocalScale(); };
constexpr auto SetScale = [](Transform& transform, glm::vec3 value) { transform.SetLocalScale(value); };
constexpr auto GetAngles = [](const Transform& transform) { return transform.LocalEulerAngles(); };
constexpr auto SetAngles = [](Transform& transform, glm::vec3 value) { transform.SetLocalEulerAngles(value); };
constexpr auto GetAnchored = [](const RectTransform& transform) { return transform.AnchoredPosition(); };
constexpr auto SetAnchored = [](RectTransform& transform, glm::vec2 value) { transform.SetAnchoredPosition(value); };

/// Animates a single axis of a vector.
template <class Target, class Get, class Set>
Tween Axis(Ref<Target> target, int axis, Get get, Set set, float to, float seconds) {
    // The getter narrows the vector to one number, so the tween itself runs on a float. `axis`
    // indexes the vector directly and must be 0 to 2 for a `vec3`, 0 or 1 for a `vec2`.
    return To(
        target, [=](const Target& object) { return get(object)[axis]; },
        [=](Target& object, float value) {
            // Read afresh at each step, so that the other axes keep what was written to them
            // meanwhile. A tween of x and one of y can therefore run on the same object together.
            auto vector = get(object);
            vector[axis] = value;
            set(object, vector);
        },
        to, seconds);
}

template <class T>
Tween AlphaOf(Ref<T> target, float to, float seconds) {
    return To(
        target, [](const T& object) { return object.Alpha(); }, [](T& object, float value) { object.SetAlpha(value); },
        to, seconds);
}
template <class T>
Tween ColorOf(Ref<T> target, glm::vec4 to, float seconds) {
    return To(
        target, [](const T& object) { return object.GetColor(); },
        [](T& object, glm::vec4 value) { object.SetColor(value); }, to, seconds);
}

/// Returns a function from progress to the offset of a damped swing.
auto Swing(glm::vec3 amplitude, float seconds, int swings, float elasticity) {
    // Counts half swings, each one arch of the sine, and rounds to a whole number so that the last
    // arch is completed at the end: 10 swings a second for 0.25 seconds give 2.5, rounded to 3.
    // The minimum of 2 lets even a very short swing go to both sides.
    const float halfSwings = std::max(2.0f, std::round(static_cast<float>(swings) * seconds));
    return [=](float progress) {
        // The second factor falls from 1 to 0, so the swing fades and the offset ends at 0. With 5
        // half swings, progress 0.1 gives 0.9 and progress 0.3 gives -0.7.
        const float deflection = std::sin(progress * halfSwings * std::numbers::pi_v<float>) * (1 - progress);
        // Only the opposite side is damped further: an elasticity of 0.5 turns -0.7 into -0.35,
        // and 0 keeps the whole movement on the side of `amplitude`.
        return amplitude * (deflection < 0 ? deflection * elasticity : deflection);
    };
}

}  // namespace

Tween Position(TransformTarget target, glm::vec3 to, float seconds) {
    return To(Ref<Transform>(target), GetPosition, SetPosition, to, seconds);
}
Tween PositionAxis(TransformTarget target, int axis, float to, float seconds) {
    return Axis(Ref<Transform>(target), axis, GetPosition, SetPosition, to, seconds);
}
Tween Rotation(TransformTarget target, glm::quat to, float seconds) {
    return To(
        Ref<Transform>(target), [](const Transform& transform) { return transform.Rotation(); },
        [](Transform& transform, glm::quat value) { transform.SetRotation(value); }, to, seconds);
}

Tween LocalPosition(TransformTarget target, glm::vec3 to, float seconds) {
    return To(Ref<Transform>(target), GetLocalPosition, SetLocalPosition, to, seconds);
}
Tween LocalPositionAxis(TransformTarget target, int axis, float to, float seconds) {
    return Axis(Ref<Transform>(target), axis, GetLocalPosition, SetLocalPosition, to, seconds);
}
// A quaternion keeps no count of whole turns. For those use `LocalEulerAngles`, which treats the
// angles as plain numbers.
Tween LocalRotation(TransformTarget target, glm::quat to, float seconds) {
    return To(
        Ref<Transform>(target), [](const Transform& transform) { return transform.LocalRotation(); },
        [](Transform& transform, glm::quat value) { transform.SetLocalRotation(value); }, to, seconds);
}
Tween LocalEulerAngles(TransformTarget target, glm::vec3 to, float seconds) {
    // Angles are read as 0 to 360, but an object that was turned to -10 must turn back from there, not from 350.
    const auto get = [to](const Transform& transform) {
        constexpr float HalfATurn = 180.1f;  // with a margin for rounding
        auto from = transform.LocalEulerAngles();
        for (int i = 0; i < 3; ++i) {
            // For a target of 0, a reading of 350 becomes -10, while 90 stays because it is within
            // half a turn. For a target of 340, 350 stays too, being only 10 away. Both conditions
            // are needed to leave such angles alone.
            if (from[i] > HalfATurn && from[i] - to[i] > HalfATurn) from[i] -= 360;
        }
        return from;
    };
    return To(Ref<Transform>(target), get, SetAngles, to, seconds);
}
Tween Scale(TransformTarget target, glm::vec3 to, float seconds) {
    return To(Ref<Transform>(target), GetScale, SetScale, to, seconds);
}
Tween Scale(TransformTarget target, float to, float seconds) { return Scale(target, glm::vec3(to), seconds); }

Tween AnchoredPosition(TransformTarget target, glm::vec2 to, float seconds) {
    return To(Ref<RectTransform>(target), GetAnchored, SetAnchored, to, seconds);
}
Tween AnchoredPositionAxis(TransformTarget target, int axis, float to, float seconds) {
    return Axis(Ref<RectTransform>(target), axis, GetAnchored, SetAnchored, to, seconds);
}
Tween Size(TransformTarget target, glm::vec2 to, float seconds) {
    return To(
        Ref<RectTransform>(target), [](const RectTransform& transform) { return transform.Size(); },
        [](RectTransform& transform, glm::vec2 value) { transform.SetSize(value); }, to, seconds);
}

// The overloads fix the accepted types, while the templates that do the work stay private to this
// source file.
Tween Alpha(Ref<CanvasGroup> target, float to, float seconds) { return AlphaOf(target, to, seconds); }
Tween Alpha(Ref<Graphic> target, float to, float seconds) { return AlphaOf(target, to, seconds); }
Tween Color(Ref<Graphic> target, glm::vec4 to, float seconds) { return ColorOf(target, to, seconds); }
Tween Alpha(Ref<SpriteRenderer> target, float to, float seconds) { return AlphaOf(target, to, seconds); }
Tween Color(Ref<SpriteRenderer> target, glm::vec4 to, float seconds) { return ColorOf(target, to, seconds); }

Tween AddPosition(TransformTarget target, glm::vec3 offset, float seconds) {
    return MakeAdditive(
        Ref<Transform>(target), offset, GetPosition, SetPosition,
        [offset](float progress) { return offset * progress; }, seconds);
}
Tween AddLocalPosition(TransformTarget target, glm::vec3 offset, float seconds) {
    return MakeAdditive(
        Ref<Transform>(target), offset, GetLocalPosition, SetLocalPosition,
        [offset](float progress) { return offset * progress; }, seconds);
}
Tween AddAnchoredPosition(TransformTarget target, glm::vec2 offset, float seconds) {
    return MakeAdditive(
        Ref<RectTransform>(target), offset, GetAnchored, SetAnchored,
        [offset](float progress) { return offset * progress; }, seconds);
}

Tween Path(TransformTarget target, std::vector<glm::vec3> points, float seconds, std::optional<float> lookAhead) {
    return Tween(new Detail::PathTween(target, std::move(points), seconds, lookAhead));
}

std::vector<glm::vec3> Arc(glm::vec3 from, glm::vec3 to, float height) {
    // The middle point is raised along y, whatever the direction of the arc: from (0, 0, 0) to (4,
    // 0, 0) with a height of 2 it is (2, 2, 0). A negative height makes the arc sag.
    return {from, (from + to) * 0.5f + glm::vec3(0, height, 0), to};
}

Tween PunchRotation(TransformTarget target, glm::vec3 degrees, float seconds, int swings, float elasticity) {
    const auto swing = Swing(degrees, seconds, swings, elasticity);
    // The swing is already shaped over time, so any other ease would stretch some half swings and
    // squeeze others.
    return MakeAdditive(Ref<Transform>(target), degrees, GetAngles, SetAngles, swing, seconds).SetEase(Ease::Linear);
}
Tween PunchScale(TransformTarget target, glm::vec3 by, float seconds, int swings, float elasticity) {
    const auto swing = Swing(by, seconds, swings, elasticity);
    // `by` is added to the scale, not multiplied with it: 0.2 on a scale of 1 peaks a little below
    // 1.2, as the swing has begun to fade by its first peak.
    return MakeAdditive(Ref<Transform>(target), by, GetScale, SetScale, swing, seconds).SetEase(Ease::Linear);
}

Tween Call(float seconds, std::function<void()> callback) {
    // A sequence with nothing but an interval serves as the timer, so the delay is a tween like
    // the others and can be handled as one.
    Sequence wait;
    wait.AppendInterval(seconds);
    return wait.OnComplete(std::move(callback));
}

}  // namespace Engine::Tweens
