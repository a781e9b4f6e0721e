#include "ui/defenders/DefenderChestCharactersUI.h"

#include "engine/motion/Tweens.h"
#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/HeroEvents.h"
#include "game/meta/HeroStatsController.h"
#include "game/shared/RandUtils.h"

#include <algorithm>

namespace UI {

using Configs::Abilities::AbilityVisualConfig;
using Contexts::Kernel::Controllers::HeroStatsController;

Engine::Task<> DefenderChestCharacterUI::Play(Engine::Ref<const AbilityVisualConfig> cast) const {
    const auto active = std::ranges::find_if(
        characters, [](const auto& character) { return character->GetGameObject().IsActiveInHierarchy(); });
    if (!cast || active == characters.end()) return {};
    return cast->SafeBeforeImpaction(*active, aim, 1);
}

void DefenderChestCharacterUI::DamageCallback() const {
    for (const auto& dummy : target) dummy->SetFakeSetDamagedTrigger();
}

void DefenderChestCharactersUI::OnEnabled() {
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<LobbyEvents::CharacterVariantChangedEvent>(
        this, [this](const LobbyEvents::CharacterVariantChangedEvent& event) { SetCharacter(event.CharId); },
        disposables);
    SetCharacter(::Controllers::Get<HeroStatsController>()->CurCharId());
    Engine::Tween::Kill(sounds);
    sounds->SetVolume(loudness);
    cts = {};
    double delay = 0;
    for (const auto& character : characters) PractiseAsync(character, delay += 500, cts.Token()).Forget();
}

void DefenderChestCharactersUI::OnDisabled() {
    constexpr float LongestSound = 1.5f;  // the last spell keeps its volume until it ends
    Engine::Tweens::Call(LongestSound, [sounds = sounds] { sounds->SetVolume({}); }).SetKey(sounds);
    cts.Cancel();
    disposables.Dispose();
}

void DefenderChestCharactersUI::SetCharacter(Configs::CharacterVariant variant) {
    if (!genders.contains(variant)) {
        return Engine::Log::Error(Engine::Format("Character not found `{0}`", variant));
    }
    for (const auto& [gender, figure] : genders) figure->SetActive(gender == variant);
}

Engine::Task<> DefenderChestCharactersUI::PractiseAsync(
    Engine::Ref<DefenderChestCharacterUI> character, double startDelay, Engine::CancellationToken token) {
    co_await Engine::Delay(startDelay, token);
    while (true) {
        co_await character->Play(RandUtils::GetRandomItem(abilitys)).With(token);
        character->DamageCallback();
        co_await Engine::Delay(500 + 1000 * RandUtils::Range01(), token);
    }
}

}  // namespace UI
