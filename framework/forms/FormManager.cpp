#include "framework/forms/FormManager.h"

#include "engine/scene/GameObject.h"
#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "engine/values/TypeName.h"
#include "framework/core/Trace.h"
#include "framework/forms/FormCanvas.h"
#include "framework/forms/FormLayer.h"

namespace Orvex::FormManagement {
namespace {

namespace Trace = Core::Logging::Trace;

std::string LayerOf(const Form& form) { return form.Layer() ? form.Layer()->Id() : std::string(); }
std::string CanvasOf(const Form& form) {
    return form.Layer() && form.Layer()->Canvas() ? form.Layer()->Canvas()->Id() : std::string();
}

}  // namespace

Engine::Ref<FormCanvas> FormManager::GetCanvas(std::string_view canvasId) const {
    const auto found = canvases.find(canvasId);
    return found == canvases.end() ? Engine::Ref<FormCanvas>() : found->second;
}

Engine::Ref<Form> FormManager::GetForm(std::type_index formType) const {
    const auto* found = forms.TryGet(formType);
    return found ? *found : Engine::Ref<Form>();
}

void FormManager::AddCanvasInternal(FormCanvas& canvas) {
    if (ContainsCanvas(canvas.Id())) {
        return Trace::Fatal<FormManager>(Engine::Format("Canvas \"{0}\" has already been added.", canvas.Id()));
    }
    Trace::Verbose<FormManager>(Engine::Format("Canvas \"{0}\" has been added.", canvas.Id()));
    canvases[canvas.Id()] = &canvas;
}

void FormManager::RemoveCanvasInternal(FormCanvas& canvas) {
    const auto registered = GetCanvas(canvas.Id());
    if (registered && registered != &canvas) return;  // this one was refused when it was added
    if (!registered) {
        return Trace::Fatal<FormManager>(Engine::Format("Canvas \"{0}\" does not exists.", canvas.Id()));
    }
    Trace::Verbose<FormManager>(Engine::Format("Canvas \"{0}\" has been removed.", canvas.Id()));
    canvases.erase(canvas.Id());
}

void FormManager::AddFormInternal(Form& form) {
    const auto name = Engine::TypeName(typeid(form));
    if (const auto registered = GetForm(typeid(form))) {
        return Trace::Fatal<FormManager>(Engine::Format(
            "Form \"{0}\" has already been added to layer \"{1}\" of canvas \"{2}\".", name, LayerOf(*registered),
            CanvasOf(*registered)));
    }
    Trace::Verbose<FormManager>(Engine::Format(
        "\"{0}\" has been added to layer \"{1}\" of canvas \"{2}\".", name, LayerOf(form), CanvasOf(form)));
    forms[typeid(form)] = &form;
}

void FormManager::RemoveFormInternal(Form& form) {
    const auto name = Engine::FullTypeName(typeid(form));
    const auto registered = GetForm(typeid(form));
    if (registered && registered != &form) return;  // this one was refused when it was added
    if (!registered) {
        return Trace::Fatal<FormManager>(Engine::Format("Form \"{0}\" does not exist in any of the canvases.", name));
    }
    Trace::Verbose<FormManager>(Engine::Format(
        "Form \"{0}\" has been removed from layer \"{1}\" of canvas \"{2}\".", name, LayerOf(form), CanvasOf(form)));
    forms.erase(std::type_index(typeid(form)));
}

Engine::Task<> FormManager::WaitForCanvasInitializationAsync(std::string canvasId) {
    Trace::Debug(Engine::Format("Waiting for canvas \"{0}\" initialization...", canvasId));
    co_await Engine::Until([this, canvasId] {
        const auto canvas = GetCanvas(canvasId);
        return canvas && canvas->IsInitialized();
    });
    Trace::Debug(Engine::Format("Waiting for canvas \"{0}\" initialization completed.", canvasId));
}

Engine::Task<> FormManager::WaitForCanvasInitializationAsync(Engine::Ref<FormCanvas> canvas) {
    Trace::Debug(Engine::Format("Waiting for canvas \"{0}\" initialization...", canvas->Id()));
    co_await Engine::Until([canvas] { return canvas->IsInitialized(); });
    Trace::Debug(Engine::Format(
        "Waiting for canvas \"{0}\" initialization completed.", canvas->GetGameObject().Name() + " (FormCanvas)"));
}

inline namespace FormManagerExtensions {

Engine::Ref<Form> Detail::FindForm(FormManager& manager, const std::type_info& formType) {
    const auto form = manager.GetForm(formType);
    if (!form) {
        Trace::Fatal<FormManager>(Engine::Format("Form \"{0}\" is not exists.", Engine::FullTypeName(formType)));
    }
    return form;
}

}  // namespace FormManagerExtensions
}  // namespace Orvex::FormManagement
