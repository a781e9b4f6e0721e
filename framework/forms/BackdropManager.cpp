#include "framework/forms/BackdropManager.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/frame/Time.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/RectTransform.h"
#include "engine/tasks/Waits.h"
#include "framework/core/ApplicationLifecycle.h"
#include "framework/forms/Form.h"
#include "framework/forms/FormManagementSettings.h"

#include <algorithm>

namespace Orvex::FormManagement {
namespace {

BackdropSettings Settings() {
    const auto settings = FormManagementSettings::Singleton();
    return settings ? settings->Backdrop() : BackdropSettings();
}

/// Fades from the current alpha, in unscaled time. Starting a fade cancels the one before.
Engine::Task<> FadeAsync(Engine::Ref<Engine::CanvasGroup> group, bool fadeIn, Engine::CancellationToken token) {
    const float seconds = fadeIn ? Settings().OpeningTime() : Settings().ClosingTime();
    const float target = fadeIn ? 1 : 0;
    while (group->Alpha() != target && !Core::ApplicationLifecycle::IsQuitting()) {
        const float step = seconds > 0 ? Engine::Time::UnscaledDelta() / seconds : 1;
        group->SetAlpha(std::clamp(group->Alpha() + (fadeIn ? step : -step), 0.0f, 1.0f));
        if (group->Alpha() != target) co_await Engine::NextFrame(token);
        if (!group) co_return;
    }
    if (!fadeIn) group->GetGameObject().SetActive(false);
}

}  // namespace

void BackdropManager::AddFormBackdrop(Form& form) {
    MoveBeneath(&form);
    if (std::ranges::find(forms, Engine::Ref<Form>(&form)) == forms.end()) forms.emplace_back(&form);
}

void BackdropManager::RemoveFormBackdrop(Form& form) {
    std::erase_if(forms, [&](const auto& other) { return !other || other == &form; });
    MoveBeneath(forms.empty() ? Engine::Ref<Form>() : forms.back());
}

void BackdropManager::RemoveIfAdded(Form& form) {
    if (std::ranges::find(forms, Engine::Ref<Form>(&form)) != forms.end()) RemoveFormBackdrop(form);
}

void BackdropManager::CreateBackdrop() {
    const auto object = Engine::GameObject::Create("~Backdrop", canvas);
    canvasGroup = object->AddComponent<Engine::CanvasGroup>();
    canvasGroup->SetAlpha(0);
    object->AddComponent<Engine::Image>();
}

void BackdropManager::MoveBeneath(Engine::Ref<Form> form) {
    if (!canvas || canvas->IsCondemned()) return;
    if (!canvasGroup || canvasGroup->GetGameObject().IsCondemned()) CreateBackdrop();  // destroyed with its layer
    auto& object = canvasGroup->GetGameObject();
    if (!form) {
        object.SetName("~Backdrop");
        return Fade(false);
    }
    // The backdrop takes the canvas's size, then moves to the form's layer, which may be smaller.
    object.SetParent(canvas, false);
    auto& rectangle = *object.GetRect();
    rectangle.SetAnchors({0, 0}, {1, 1});
    rectangle.SetSizeDelta({1, 1});
    rectangle.SetAnchoredPosition({0, 0});
    const auto size = rectangle.Size();
    object.SetParent(form->GetGameObject().Parent());
    rectangle.SetSize(size);
    object.GetComponent<Engine::Image>()->SetColor(Settings().Color());
    object.SetSiblingIndex(form->GetGameObject().SiblingIndex());
    object.SetName("~Backdrop (" + form->GetGameObject().Name() + ")");
    Fade(true);
}

void BackdropManager::Fade(bool fadeIn) {
    if (fade) fade->Cancel();
    fade.emplace();
    if (fadeIn) canvasGroup->GetGameObject().SetActive(true);
    canvasGroup->SetInteractable(fadeIn);
    FadeAsync(canvasGroup, fadeIn, fade->Token()).Forget();
}

void BackdropManager::Cleanup() {
    forms.clear();
    if (fade) fade->Cancel();
    if (canvasGroup) Engine::Destroy(&canvasGroup->GetGameObject());
    canvasGroup = {};
}

}  // namespace Orvex::FormManagement
