#include "ui/lobby/UISettingsButton.h"

#include "engine/frame/Application.h"
#include "engine/scene/GameObject.h"
#include "framework/events/EventRouter.h"
#include "ui/lobby/LobbyEvents.h"

void UI::UISettingsButton::OnEnabled() {
    subscription = GetComponent<Engine::Button>()->Clicked().Subscribe(this, [] {
        Orvex::EventRouting::EventRouter::Singleton()->Publish(LobbyEvents::SettingsButtonClickedEvent());
    });
}

void UIAppVersionLabel::OnCreated() { label->SetText(std::string(Engine::Application::Version())); }
