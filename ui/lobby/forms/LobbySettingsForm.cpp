#include "ui/lobby/forms/LobbySettingsForm.h"

#include "engine/frame/Application.h"
#include "engine/words/Links.h"
#include "game/app/ControllersLocator.h"
#include "game/app/SettingsController.h"
#include "game/meta/HeroStatsController.h"

using Configs::CharacterVariant;
using Contexts::Kernel::Controllers::HeroStatsController;
using Contexts::Kernel::Controllers::SettingsController;

void LobbySettingsForm::FormOpening() {
    ListeningForm::FormOpening();
    BindBackKey(closeButton);
    const auto settings = ::Controllers::Get<SettingsController>();
    musicToggle->SetIsOnQuietly(settings->Music());
    soundToggle->SetIsOnQuietly(settings->Sound());
    vibroToggle->SetIsOnQuietly(settings->Vibro());
    genderToggle->SetIsOnQuietly(
        ::Controllers::Get<HeroStatsController>()->CurCharId() == CharacterVariant::CharFemale);

    for (const auto& button : {closeButton, blackoutButton, returnButton}) CloseOnClick(button);
    OnClick(feedbackButton, [] {
        Engine::Links::Open("market://details?id=" + std::string(Engine::Application::Identifier()));
    });
    OnSwitch(musicToggle, [settings](bool on) { settings->SetMusic(on); });
    OnSwitch(soundToggle, [settings](bool on) { settings->SetSound(on); });
    OnSwitch(vibroToggle, [settings](bool on) { settings->SetVibro(on); });
    OnSwitch(genderToggle, [](bool isFemale) {
        ::Controllers::Get<HeroStatsController>()->SetCharId(
            isFemale ? CharacterVariant::CharFemale : CharacterVariant::CharMale);
    });
}

void LobbySettingsForm::OnSwitch(const Engine::Ref<Engine::Toggle>& toggle, std::function<void(bool)> handler) {
    disposables.Add(toggle->ValueChanged().Subscribe(this, std::move(handler)));
}
