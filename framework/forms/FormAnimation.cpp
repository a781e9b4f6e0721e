#include "framework/forms/FormAnimation.h"

#include "engine/scene/GameObject.h"
#include "framework/forms/FormAnimator.h"

namespace Orvex::FormManagement {

void FormAnimation::OnCreated() {
    isAwaked = true;
    RegisterInternal();
}

bool FormAnimation::RegisterInternal() {
    if (animator) return false;
    animator = GetGameObject().GetComponentInParent<FormAnimator>();
    cachedParent = GetGameObject().Parent();
    if (animator) animator->AddAnimationInternal(*this);
    return static_cast<bool>(animator);
}

bool FormAnimation::UnregisterInternal() {
    if (!animator) return false;
    animator->RemoveAnimationInternal(*this);
    animator = {};
    cachedParent = {};
    return true;
}

void FormAnimation::OnParentChanged() {
    const Engine::Ref<Engine::GameObject> parent = GetGameObject().Parent();
    if (!isAwaked || parent == cachedParent) return;
    if (GetGameObject().GetComponentInParent<FormAnimator>() == animator) {
        cachedParent = parent;
        return;
    }
    UnregisterInternal();
    RegisterInternal();
}

Engine::Task<> FormAnimation::OpenInternalInternalAsync(Engine::CancellationToken cancellationToken) {
    state = FormAnimationState::Opening;
    co_await OpenAsync(cancellationToken);
    if (!cancellationToken.IsCancelled()) state = FormAnimationState::Idle;
}

Engine::Task<> FormAnimation::CloseInternalInternalAsync(Engine::CancellationToken cancellationToken) {
    state = FormAnimationState::Closing;
    co_await CloseAsync(cancellationToken);
    if (!cancellationToken.IsCancelled()) state = FormAnimationState::Idle;
}

}  // namespace Orvex::FormManagement
