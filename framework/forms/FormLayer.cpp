#include "framework/forms/FormLayer.h"

#include "engine/scene/Copy.h"
#include "engine/values/Format.h"
#include "engine/values/TypeName.h"
#include "framework/core/Trace.h"
#include "framework/forms/Form.h"
#include "framework/forms/FormCanvas.h"
#include "framework/forms/FormManager.h"

#include <typeinfo>
#include <utility>

namespace Orvex::FormManagement {
namespace {

namespace Trace = Core::Logging::Trace;

std::string Describe(const Form& form) {
    return form.GetGameObject().Name() + " (" + Engine::TypeName(typeid(form)) + ")";
}

}  // namespace

const std::string& FormLayer::Id() const { return id.empty() ? GetGameObject().Name() : id; }

void FormLayer::InitializeInternal() {
    if (canvas) return;
    isInitialized = true;
    canvas = GetGameObject().GetComponentInParent<FormCanvas>();
    cachedParent = GetGameObject().Parent();
    if (!canvas) return;
    canvas->AddLayerInternal(*this);
    for (const auto& form : GetGameObject().GetComponentsInChildren<Form>(true)) form->InitializeInternal();
    if (!std::exchange(formTemplatesCreated, true)) CreateForms();
}

void FormLayer::CreateForms() {
    for (const auto& formTemplate : formTemplates) {
        if (!formTemplate) {
            Trace::Fatal<FormManager>(
                Engine::Format("FormPrefab is null in layer \"{0}\" of canvas \"{1}\".", Id(), canvas->Id()));
            continue;
        }
        const auto& form = *formTemplate;
        if (FormManager::Singleton()->ContainsForm(typeid(form))) {
            Trace::Fatal<FormManager>(Engine::Format(
                "FormPrefab \"{0}\" cannot be created because form \"{1}\" has already been added to layer \"{2}\" of "
                "canvas \"{3}\".",
                Describe(form), Engine::TypeName(typeid(form)), Id(), canvas->Id()));
            continue;
        }
        if (!form.GetGameObject().IsActive()) {
            Trace::Warning<FormManager>(Engine::Format(
                "FormPrefab \"{0}\" must be enabled before it can be added to a layer.", Describe(form)));
        }
        Engine::Copy(Engine::Ref<Form>(formTemplate), &GetGameObject())->InitializeInternal();
    }
}

void FormLayer::UninitializeInternal() {
    if (!std::exchange(isInitialized, false) || !canvas) return;
    for (const auto& form : GetGameObject().GetComponentsInChildren<Form>(true)) form->UninitializeInternal();
    canvas->RemoveLayerInternal(*this);
    canvas = {};
    cachedParent = {};
}

void FormLayer::OnParentChanged() {
    const Engine::Ref<Engine::GameObject> parent = GetGameObject().Parent();
    if (!isInitialized || parent == cachedParent) return;
    if (GetGameObject().GetComponentInParent<FormCanvas>() == canvas) {
        cachedParent = parent;
        return;
    }
    UninitializeInternal();
    InitializeInternal();
}

void FormLayer::AddFormInternal(Form& form) {
    if (canvas) canvas->AddFormInternal(form);
}
void FormLayer::RemoveFormInternal(Form& form) {
    if (canvas) canvas->RemoveFormInternal(form);
}

}  // namespace Orvex::FormManagement
