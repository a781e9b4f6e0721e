/*
 * Declares the installer of the intro's scene. InstallAsync fetches the controller and the forms
 * and subscribes to the events that move the intro on, and UninstallAsync releases what it
 * acquired.
 */
#pragma once

#include "engine/drawing/WorldGraphic.h"
#include "framework/audio/AudioSourceHandler.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/kernel/IInstaller.h"

namespace Orvex::FormManagement {
// Forward declarations are enough here, as the header only names these types in references.
struct FormClosedEvent;
}
namespace UI::Forms {
class ChooseCharacterForm;
class MatchmakingForm;
}  // namespace UI::Forms
namespace Contexts::Kernel::Controllers {
class HeroStatsController;
}

namespace Contexts::Intro {

/// A new player's first minute: choosing a hero, entering a name and leaving for the first duel.
class IntroEntryPoint final : public Orvex::Kernel::InstallerBehaviour {
public:
    Engine::Task<> InstallAsync() override;
    Engine::Task<> UninstallAsync() override;

private:
    void OnFormClosed(const Orvex::FormManagement::FormClosedEvent& event);

    Engine::Ref<Engine::SpriteRenderer> scenery;

    // Not described below, unlike the scenery: InstallAsync looks these up, so they are unset
    // before it runs.
    Engine::Ref<Kernel::Controllers::HeroStatsController> heroStatsController;
    Engine::Ref<UI::Forms::ChooseCharacterForm> chooseCharacterForm;
    Engine::Ref<UI::Forms::MatchmakingForm> matchmakingForm;
    // Kept so that UninstallAsync can dispose of the music.
    Orvex::MelodaneSystem::AudioSourceHandler musicHandler;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(IntroEntryPoint, (Engine::Component), (), (), (scenery))
};

}  // namespace Contexts::Intro
