#include "tutorials/screen/ObjectTransform.h"

#include "tutorials/screen/Targets.h"

namespace Tutorials {

namespace {

constexpr glm::vec2 HalfVector2(0.5f);

void CenterAnchors(Engine::RectTransform& view) {
    view.SetAnchors(HalfVector2, HalfVector2);
    view.SetPivot(HalfVector2);
}

void ResetZ(Engine::RectTransform& view) { view.SetLocalPosition({glm::vec2(view.LocalPosition()), 0}); }

}  // namespace

glm::vec2 ObjectTransform::GetTransformAnchor() const {
    const auto index = static_cast<int>(anchor);
    if (!IsCanvasSpace() || !IsCustomPosition() || index < 0 || index > 8) return HalfVector2;
    return {static_cast<float>(index % 3) / 2, 1 - static_cast<float>(index / 3) / 2};
}

glm::vec2 ObjectTransform::GetTransformPivot(bool flip) const {
    const auto pivot = GetTransformAnchor();
    return {flip ? 1 - pivot.x : pivot.x, pivot.y};
}

void ObjectTransform::Apply(Engine::RectTransform& view) const {
    if (IsWorldSpace()) return ApplyInWorld(view);
    if (IsCustomPosition()) {
        view.SetAnchors(GetTransformAnchor(), GetTransformAnchor());
        view.SetPivot(GetTransformPivot(false));
        return view.SetAnchoredPosition(canvasPosition);
    }
    const auto target = FindTarget(identityKey);
    if (!target) return;
    CenterAnchors(view);
    view.SetPosition(target->Position());
    view.SetAnchoredPosition(view.AnchoredPosition() + canvasOffset);
}

void ObjectTransform::ApplyInWorld(Engine::RectTransform& view) const {
    const auto overlay = FindOverlay();
    if (!overlay) return;
    auto point = worldOffset;
    if (IsIdentityPosition()) {
        const auto target = FindTarget(identityKey);
        if (!target) return ResetZ(view);
        point += target->Position();
    }
    CenterAnchors(view);
    view.SetAnchoredPosition(WorldToOverlay(*overlay, point) + canvasOffset);
    ResetZ(view);
}

}  // namespace Tutorials
