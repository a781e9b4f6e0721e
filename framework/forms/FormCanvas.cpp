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

bool WantsBackdrop(const Form& form) { return static_cast<bool>(form.GetComponent<FormBackdrop>()); }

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
    const auto present = GetLayer(layer.Id());
    if (present && present != &layer) return;  // this one was refused when it was added
    if (!present) {
        return Trace::Fatal<FormManager>(
            Engine::Format("Layer \"{0}\" does not exists in canvas \"{1}\".", layer.Id(), Id()));
    }
    Trace::Verbose<FormManager>(
        Engine::Format("Layer \"{0}\" has been removed from canvas \"{1}\".", layer.Id(), Id()));
    layers.erase(layer.Id());
}

void FormCanvas::AddFormInternal(Form& form) {
    FormManager::Singleton()->AddFormInternal(form);
    const auto place = [this](Form& opened) {
        if (WantsBackdrop(opened) && opened.GetGameObject().IsActive()) backdropManager.AddFormBackdrop(opened);
    };
    const auto leave = [this](Form& closed) {
        if (WantsBackdrop(closed)) backdropManager.RemoveFormBackdrop(closed);
    };
    const auto forget = [this](Form& closed) { backdropManager.Forget(closed); };  // re-added if moved while closing
    formHandlers[&form] = {
        form.Opening.Subscribe(this, place), form.Closing.Subscribe(this, leave), form.Closed.Subscribe(this, forget),
        form.SiblingChanged.Subscribe(this, place)};
}

void FormCanvas::RemoveFormInternal(Form& form) {
    const auto handlers = formHandlers.find(&form);
    if (handlers != formHandlers.end()) {
        for (auto& handler : handlers->second) handler.Dispose();
        formHandlers.erase(handlers);
    }
    backdropManager.Forget(form);
    FormManager::Singleton()->RemoveFormInternal(form);
}

}  // namespace Orvex::FormManagement
