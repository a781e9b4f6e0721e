#include "ui/lobby/forms/LobbyForm.h"

#include "engine/scene/GameObject.h"
#include "game/app/BackButtonController.h"
#include "game/app/ControllersLocator.h"
#include "ui/lobby/IFormPart.h"

namespace UI::Forms {

void LobbyForm::FormOpening() {
    for (const auto& part : GetGameObject().GetComponentsInChildren<IFormPart>(true)) part->OnFormOpening();
}

void LobbyForm::FormClosing() {
    whileOpen.Dispose();
    for (const auto& part : GetGameObject().GetComponentsInChildren<IFormPart>(true)) part->OnFormClosing();
}

void LobbyForm::OnDestroyed() {
    whileOpen.Dispose();
    Form::OnDestroyed();
}

void LobbyForm::OnClick(const Engine::Ref<Engine::Button>& button, std::function<void()> handler) {
    whileOpen.Add(button->Clicked().Subscribe(this, std::move(handler)));
}

void LobbyForm::Closes(const Engine::Ref<Engine::Button>& button) {
    OnClick(button, [this] { Close(); });
}

void LobbyForm::TakeBackKey(const Engine::Ref<Engine::Button>& button) {
    ::Controllers::Get<Contexts::Kernel::Controllers::BackButtonController>()->AddHandler(button, whileOpen);
}

}  // namespace UI::Forms
