#include "framework/forms/FormCanvas.h"

#include "engine/scene/GameObject.h"
#include "engine/values/Format.h"
#include "framework/core/ApplicationLifecycle.h"
#include "framework/core/Trace.h"
#include "framework/forms/Form.h"
#include "framework/forms/FormBackdrop.h"
#include "framework/forms/FormLayer.h"
#include "framework/forms/FormManager.h"

#include <utility>

namespace Orvex::FormManagement {
namespace {

namespace Trace = Core::Logging::Trace;

bool HasBackdrop(const Form& form) { return static_cast<bool>(form.GetComponent<FormBackdrop>()); }

}  // namespace

const std::string& FormCanvas::Id() const { return id.empty() ? GetGameObject().Name() : id; }

Engine::Ref<FormLayer> FormCanvas::GetLayer(std::string_view layerId) const {
    const auto found = layers.find(layerId);
    return found == layers.end() ? Engine::Ref<FormLayer>() : found->second;
}

void FormCanvas::InitializeInternal() {
    if (std::exchange(isInitialized, true)) return;
    FormManager::Singleton()->AddCanvasInternal(*this);
    backdropManager.SetCanvas(&GetGameObject());
    for (const auto& layer : GetGameObject().GetComponentsInChildren<FormLayer>(true)) layer->InitializeInternal();
}

void FormCanvas::OnDestroyed() {
    if (!Core::ApplicationLifecycle::IsQuitting() && FormManager::IsSingletonCreated()) UnInitializeInternal();
}

void FormCanvas::UnInitializeInternal() {
    if (!std::exchange(isInitialized, false)) return;
    for (const auto& [layerId, layer] : LayerMap(layers)) {
        if (layer) layer->UninitializeInternal();
    }
    FormManager::Singleton()->RemoveCanvasInternal(*this);
    backdropManager.Cleanup();
}

void FormCanvas::AddLayerInternal(FormLayer& layer) {
    if (ContainsLayer(layer.Id())) {
        return Trace::Fatal<FormManager>(
            Engine::Format("Layer \"{0}\" has already been added to canvas \"{1}\".", layer.Id(), Id()));
    }
    Trace::Verbose<FormManager>(Engine::Format("Layer \"{0}\" has been added to canvas \"{1}\".", layer.Id(), Id()));
    layers[layer.Id()] = &layer;
}

void FormCanvas::RemoveLayerInternal(FormLayer& layer) {
    const auto registered = GetLayer(layer.Id());
    if (registered && registered != &layer) return;  // this one was refused when it was added
    if (!registered) {
        return Trace::Fatal<FormManager>(
            Engine::Format("Layer \"{0}\" does not exists in canvas \"{1}\".", layer.Id(), Id()));
    }
    Trace::Verbose<FormManager>(
        Engine::Format("Layer \"{0}\" has been removed from canvas \"{1}\".", layer.Id(), Id()));
    layers.erase(layer.Id());
}

void FormCanvas::AddFormInternal(Form& form) {
    FormManager::Singleton()->AddFormInternal(form);
    const auto addBackdrop = [this](Form& opened) {
        if (HasBackdrop(opened) && opened.GetGameObject().IsActive()) backdropManager.AddFormBackdrop(opened);
    };
    const auto removeBackdrop = [this](Form& closed) {
        if (HasBackdrop(closed)) backdropManager.RemoveFormBackdrop(closed);
    };
    // A form that is moved while closing is added again.
    const auto removeIfAdded = [this](Form& closed) { backdropManager.RemoveIfAdded(closed); };
    formHandlers[&form] = {
        form.Opening.Subscribe(this, addBackdrop), form.Closing.Subscribe(this, removeBackdrop),
        form.Closed.Subscribe(this, removeIfAdded), form.SiblingChanged.Subscribe(this, addBackdrop)};
}

void FormCanvas::RemoveFormInternal(Form& form) {
    const auto handlers = formHandlers.find(&form);
    if (handlers != formHandlers.end()) {
        for (auto& handler : handlers->second) handler.Dispose();
        formHandlers.erase(handlers);
    }
    backdropManager.RemoveIfAdded(form);
    FormManager::Singleton()->RemoveFormInternal(form);
}

}  // namespace Orvex::FormManagement
