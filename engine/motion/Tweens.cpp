#include "engine/motion/Tweens.h"

#include "engine/motion/PathTween.h"
#include "engine/motion/Sequence.h"

#include <cmath>
#include <numbers>

namespace Engine::Tweens {
namespace {

/// Creates an `AddingTween`. `offset(progress)` either grows to a final offset or returns to 0.
template <class Target, class T, class Get, class Set, class Offset>
Tween Adding(Ref<Target> target, T, Get get, Set set, Offset offset, float seconds) {
    return Tween(new Detail::AddingTween<Target, T, Get, Set, Offset>(target, get, set, std::move(offset), seconds));
}

constexpr auto GetPosition = [](const Transform& what) { return what.Position(); };
constexpr auto SetPosition = [](Transform& what, glm::vec3 value) { what.SetPosition(value); };
constexpr auto GetLocalPosition = [](const Transform& what) { return what.LocalPosition(); };
constexpr auto SetLocalPosition = [](Transform& what, glm::vec3 value) { what.SetLocalPosition(value); };
constexpr auto GetScale = [](const Transform& what) { return what.LocalScale(); };
constexpr auto SetScale = [](Transform& what, glm::vec3 value) { what.SetLocalScale(value); };
constexpr auto GetAngles = [](const Transform& what) { return what.LocalEulerAngles(); };
constexpr auto SetAngles = [](Transform& what, glm::vec3 value) { what.SetLocalEulerAngles(value); };
constexpr auto GetAnchored = [](const RectTransform& what) { return what.AnchoredPosition(); };
constexpr auto SetAnchored = [](RectTransform& what, glm::vec2 value) { what.SetAnchoredPosition(value); };

/// Animates a single axis of a vector.
template <class Target, class Get, class Set>
Tween Axis(Ref<Target> target, int axis, Get get, Set set, float to, float seconds) {
    return To(
        target, [=](const Target& what) { return get(what)[axis]; },
        [=](Target& what, float value) {
            auto all = get(what);
            all[axis] = value;
            set(what, all);
        },
        to, seconds);
}

template <class T>
Tween AlphaOf(Ref<T> what, float to, float seconds) {
    return To(
        what, [](const T& what) { return what.Alpha(); }, [](T& what, float value) { what.SetAlpha(value); }, to,
        seconds);
}
template <class T>
Tween ColorOf(Ref<T> what, glm::vec4 to, float seconds) {
    return To(
        what, [](const T& what) { return what.GetColor(); }, [](T& what, glm::vec4 value) { what.SetColor(value); }, to,
        seconds);
}

/// Returns a function from progress to the offset of a damped swing.
auto Swing(glm::vec3 by, float seconds, int swings, float elasticity) {
    const float halves = std::max(2.0f, std::round(static_cast<float>(swings) * seconds));
    return [=](float share) {
        const float place = std::sin(share * halves * std::numbers::pi_v<float>) * (1 - share);
        return by * (place < 0 ? place * elasticity : place);
    };
}

}  // namespace

Tween Position(TransformTarget what, glm::vec3 to, float seconds) {
    return To(Ref<Transform>(what), GetPosition, SetPosition, to, seconds);
}
Tween PositionAxis(TransformTarget what, int axis, float to, float seconds) {
    return Axis(Ref<Transform>(what), axis, GetPosition, SetPosition, to, seconds);
}
Tween Rotation(TransformTarget what, glm::quat to, float seconds) {
    return To(
        Ref<Transform>(what), [](const Transform& what) { return what.Rotation(); },
        [](Transform& what, glm::quat value) { what.SetRotation(value); }, to, seconds);
}

Tween LocalPosition(TransformTarget what, glm::vec3 to, float seconds) {
    return To(Ref<Transform>(what), GetLocalPosition, SetLocalPosition, to, seconds);
}
Tween LocalPositionAxis(TransformTarget what, int axis, float to, float seconds) {
    return Axis(Ref<Transform>(what), axis, GetLocalPosition, SetLocalPosition, to, seconds);
}
Tween LocalRotation(TransformTarget what, glm::quat to, float seconds) {
    return To(
        Ref<Transform>(what), [](const Transform& what) { return what.LocalRotation(); },
        [](Transform& what, glm::quat value) { what.SetLocalRotation(value); }, to, seconds);
}
Tween LocalEulerAngles(TransformTarget what, glm::vec3 to, float seconds) {
    // Angles are read as 0 to 360, but an object that was turned to -10 must turn back from there, not from 350.
    const auto get = [to](const Transform& what) {
        constexpr float HalfATurn = 180.1f;  // with a margin for rounding
        auto from = what.LocalEulerAngles();
        for (int i = 0; i < 3; ++i) {
            if (from[i] > HalfATurn && from[i] - to[i] > HalfATurn) from[i] -= 360;
        }
        return from;
    };
    return To(Ref<Transform>(what), get, SetAngles, to, seconds);
}
Tween Scale(TransformTarget what, glm::vec3 to, float seconds) {
    return To(Ref<Transform>(what), GetScale, SetScale, to, seconds);
}
Tween Scale(TransformTarget what, float to, float seconds) { return Scale(what, glm::vec3(to), seconds); }

Tween AnchoredPosition(TransformTarget what, glm::vec2 to, float seconds) {
    return To(Ref<RectTransform>(what), GetAnchored, SetAnchored, to, seconds);
}
Tween AnchoredPositionAxis(TransformTarget what, int axis, float to, float seconds) {
    return Axis(Ref<RectTransform>(what), axis, GetAnchored, SetAnchored, to, seconds);
}
Tween Size(TransformTarget what, glm::vec2 to, float seconds) {
    return To(
        Ref<RectTransform>(what), [](const RectTransform& what) { return what.Size(); },
        [](RectTransform& what, glm::vec2 value) { what.SetSize(value); }, to, seconds);
}

Tween Alpha(Ref<CanvasGroup> what, float to, float seconds) { return AlphaOf(what, to, seconds); }
Tween Alpha(Ref<Graphic> what, float to, float seconds) { return AlphaOf(what, to, seconds); }
Tween Color(Ref<Graphic> what, glm::vec4 to, float seconds) { return ColorOf(what, to, seconds); }
Tween Alpha(Ref<SpriteRenderer> what, float to, float seconds) { return AlphaOf(what, to, seconds); }
Tween Color(Ref<SpriteRenderer> what, glm::vec4 to, float seconds) { return ColorOf(what, to, seconds); }

Tween AddPosition(TransformTarget what, glm::vec3 way, float seconds) {
    return Adding(
        Ref<Transform>(what), way, GetPosition, SetPosition, [way](float share) { return way * share; }, seconds);
}
Tween AddLocalPosition(TransformTarget what, glm::vec3 way, float seconds) {
    return Adding(
        Ref<Transform>(what), way, GetLocalPosition, SetLocalPosition, [way](float share) { return way * share; },
        seconds);
}
Tween AddAnchoredPosition(TransformTarget what, glm::vec2 way, float seconds) {
    return Adding(
        Ref<RectTransform>(what), way, GetAnchored, SetAnchored, [way](float share) { return way * share; }, seconds);
}

Tween Path(TransformTarget what, std::vector<glm::vec3> points, float seconds, std::optional<float> lookAhead) {
    return Tween(new Detail::PathTween(what, std::move(points), seconds, lookAhead));
}

std::vector<glm::vec3> Arc(glm::vec3 from, glm::vec3 to, float height) {
    return {from, (from + to) * 0.5f + glm::vec3(0, height, 0), to};
}

Tween PunchRotation(TransformTarget what, glm::vec3 degrees, float seconds, int swings, float elasticity) {
    const auto swing = Swing(degrees, seconds, swings, elasticity);
    return Adding(Ref<Transform>(what), degrees, GetAngles, SetAngles, swing, seconds).SetEase(Ease::Linear);
}
Tween PunchScale(TransformTarget what, glm::vec3 by, float seconds, int swings, float elasticity) {
    const auto swing = Swing(by, seconds, swings, elasticity);
    return Adding(Ref<Transform>(what), by, GetScale, SetScale, swing, seconds).SetEase(Ease::Linear);
}

Tween Call(float seconds, std::function<void()> callback) {
    Sequence wait;
    wait.AppendInterval(seconds);
    return wait.OnComplete(std::move(callback));
}

}  // namespace Engine::Tweens
