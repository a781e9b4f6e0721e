#include "ui/kit/forms/ListeningForm.h"

#include "engine/scene/GameObject.h"
#include "game/app/BackButtonController.h"
#include "game/app/ControllersLocator.h"
#include "ui/kit/forms/IFormPart.h"

namespace UI::Forms {

void ListeningForm::FormOpening() {
    for (const auto& part : GetGameObject().GetComponentsInChildren<IFormPart>(true)) part->OnFormOpening();
}

void ListeningForm::FormClosing() {
    disposables.Dispose();
    for (const auto& part : GetGameObject().GetComponentsInChildren<IFormPart>(true)) part->OnFormClosing();
}

void ListeningForm::OnDestroyed() {
    disposables.Dispose();
    Form::OnDestroyed();
}

void ListeningForm::OnClick(const Engine::Ref<Engine::Button>& button, std::function<void()> handler) {
    disposables.Add(button->Clicked().Subscribe(this, std::move(handler)));
}

void ListeningForm::CloseOnClick(const Engine::Ref<Engine::Button>& button) {
    OnClick(button, [this] { Close(); });
}

void ListeningForm::BindBackKey(const Engine::Ref<Engine::Button>& button) {
    ::Controllers::Get<Contexts::Kernel::Controllers::BackButtonController>()->AddHandler(button, disposables);
}

}  // namespace UI::Forms
