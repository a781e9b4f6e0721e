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
    whileOpen.Dispose();
    for (const auto& part : GetGameObject().GetComponentsInChildren<IFormPart>(true)) part->OnFormClosing();
}

void ListeningForm::OnDestroyed() {
    whileOpen.Dispose();
    Form::OnDestroyed();
}

void ListeningForm::OnClick(const Engine::Ref<Engine::Button>& button, std::function<void()> handler) {
    whileOpen.Add(button->Clicked().Subscribe(this, std::move(handler)));
}

void ListeningForm::Closes(const Engine::Ref<Engine::Button>& button) {
    OnClick(button, [this] { Close(); });
}

void ListeningForm::TakeBackKey(const Engine::Ref<Engine::Button>& button) {
    ::Controllers::Get<Contexts::Kernel::Controllers::BackButtonController>()->AddHandler(button, whileOpen);
}

}  // namespace UI::Forms
