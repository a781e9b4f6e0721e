#include "ui/lobby/scene/LobbyTabs3dContent.h"

#include "framework/events/EventRouter.h"
#include "ui/lobby/LobbyEvents.h"

void LobbyTabs3dContent::OnCreated() {
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<LobbyEvents::LobbyTabChangedEvent>(
        this, [this](const LobbyEvents::LobbyTabChangedEvent& event) { Show(event.Tab); }, disposables);
}

void LobbyTabs3dContent::Show(UI::Forms::LobbyTabType tab) {
    const auto found = tabsContents.find(tab);
    const auto shown = found == tabsContents.end() ? Engine::Ref<Engine::GameObject>() : found->second;
    for (const auto& [_, content] : tabsContents) content->SetActive(content == shown);
}
