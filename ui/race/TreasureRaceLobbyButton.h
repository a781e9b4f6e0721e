#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/TweenKey.h"
#include "framework/core/CompositeDisposable.h"
#include "game/features/race/TreasureRaceEvents.h"
#include "game/features/race/TreasureRaceScreens.h"
#include "ui/kit/UIAnimatedTooltip.h"
#include "ui/kit/forms/IFormPart.h"

#include <string>
#include <vector>

namespace Tessaril::Modules::TreasureRace::UI {

/// The lobby's button to the race, visible while there is one. It shows the player's place and the time left, and opens
/// the race's forms.
class TreasureRaceLobbyButton final : public Engine::Component,
                                      public ::UI::Forms::IFormPart,
                                      public ITreasureRaceLobby {
public:
    void OnFormOpening() override;
    void OnFormClosing() override;

    bool IsOnTop() const override;
    Engine::Task<> ShowStartAsync() override;
    Engine::Task<> ShowMapAsync(bool isFirstTime) override;
    Engine::Task<> ShowFinalMapAsync() override;
    Engine::Task<> ShowEndAsync() override;
    Engine::Task<> AnimatePlayerPlaceChange(int place) override;
    Engine::Task<> ShowTooltipAsync(std::string text) override;

private:
    void SetStatus(TreasureRaceStatus status);
    /// Places start at 1; 0 means that the player hasn't been shown one yet.
    void SetPlayerPlace(int place);
    void SetupTimer();

    Engine::Ref<Engine::Text> timerLabel;
    Engine::Ref<Engine::Text> placeLabel;
    Engine::Ref<::UI::UIAnimatedTooltip> tooltip;
    Engine::Ref<Engine::Image> frame;
    Engine::Ref<Engine::Image> badge;
    Engine::Ref<Engine::ParticleSystem> changeGlow;
    Engine::Ref<Engine::ParticleSystem> endedGlow;
    // Indexed by place. The last entry also stands for all places after it.
    std::vector<Engine::Ref<Engine::Sprite>> frameSprites;
    std::vector<Engine::Ref<Engine::Sprite>> badgeSprites;
    std::vector<Engine::Ref<Engine::GameObject>> decors;

    Engine::TweenTag tweenTarget;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        TreasureRaceLobbyButton, (Engine::Component), (), (),
        (timerLabel, placeLabel, tooltip, frame, badge, changeGlow, endedGlow, frameSprites, badgeSprites, decors))
};

}  // namespace Tessaril::Modules::TreasureRace::UI
