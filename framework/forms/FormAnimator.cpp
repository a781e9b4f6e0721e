#include "framework/forms/FormAnimator.h"

#include "engine/scene/GameObject.h"
#include "engine/tasks/Waits.h"
#include "engine/values/TypeName.h"
#include "framework/core/Trace.h"
#include "framework/forms/Form.h"
#include "framework/forms/FormManager.h"

#include <algorithm>
#include <exception>
#include <utility>

namespace Orvex::FormManagement {
namespace {

namespace Trace = Core::Logging::Trace;

std::string NameOfComponent(const Engine::Component& component) {
    return component.GetGameObject().Name() + " (" + Engine::TypeName(typeid(component)) + ")";
}

}  // namespace

void FormAnimator::InitializeInternal() {
    if (std::exchange(isInitialized, true)) return;
    for (const auto& animation : GetGameObject().GetComponentsInChildren<FormAnimation>(true)) {
        animation->RegisterInternal();
    }
}

void FormAnimator::UninitializeInternal() {
    if (!std::exchange(isInitialized, false)) return;
    while (!animations.empty()) {
        const auto animation = animations.back();
        if (animation) animation->UnregisterInternal();
        if (!animations.empty() && animations.back() == animation) animations.pop_back();
    }
}

bool FormAnimator::ContainsAnimationInternal(const FormAnimation& animation) const {
    return std::ranges::any_of(animations, [&](const auto& other) { return other.Get() == &animation; });
}

bool FormAnimator::AddAnimationInternal(FormAnimation& animation) {
    if (ContainsAnimationInternal(animation)) {
        Trace::Fatal<FormManager>(Engine::Format(
            "\"{0}\" has already been added to \"{1}\"", NameOfComponent(animation), NameOfComponent(*this)));
        return false;
    }
    animations.emplace_back(&animation);
    return true;
}

bool FormAnimator::RemoveAnimationInternal(FormAnimation& animation) {
    if (std::erase_if(animations, [&](const auto& other) { return other.Get() == &animation; }) > 0) return true;
    Trace::Fatal<FormManager>(Engine::Format(
        "Animation \"{0}\" does not exists int \"{1}\"", NameOfComponent(animation), NameOfComponent(*this)));
    return false;
}

Engine::CancellationToken FormAnimator::BeginPlay() {
    if (playCancellation) playCancellation->Cancel();
    playCancellation.emplace();
    return playCancellation->Token();
}

Engine::Task<> FormAnimator::PlayOpenAnimationsInternalAsync() {
    return PlayAnimationsAsync(&FormAnimation::OpenInternalInternalAsync, BeginPlay());
}

Engine::Task<> FormAnimator::PlayCloseAnimationsInternalAsync() {
    return PlayAnimationsAsync(&FormAnimation::CloseInternalInternalAsync, BeginPlay());
}

Engine::Task<> FormAnimator::PlayAnimationsAsync(PlayMethod method, Engine::CancellationToken cancellationToken) {
    isPlaying = true;
    const auto* form = GetComponent<Form>().Get();
    const auto formName = form ? Engine::TypeName(typeid(*form)) : "";
    std::vector<Engine::AnyTask> running;
    const auto snapshot = animations;
    for (const auto& animation : snapshot) {
        if (!animation) continue;
        Trace::Verbose<FormManager>(
            Engine::Format("Form \"{0}\": play animation \"{1}\".", formName, NameOfComponent(*animation)));
        running.push_back(Engine::IgnoreCancellation(((*animation).*method)(cancellationToken)));
    }
    try {
        co_await Engine::WhenAll(std::move(running));
    } catch (const std::exception& failure) {
        Trace::LogException(failure);  // the form opens or closes all the same
    }
    if (!cancellationToken.IsCancelled()) isPlaying = false;
}

}  // namespace Orvex::FormManagement
