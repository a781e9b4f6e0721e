#include "game/app/FeatureActivationTrigger.h"

#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/app/FeaturesController.h"
#include "game/app/IMight.h"
#include "tutorials/ITutorialProgress.h"
#include "tutorials/TutorialEvents.h"
#include "ui/lobby/LobbyEvents.h"

namespace Configs::Features {

using Contexts::Kernel::Controllers::FeaturesController;
using Orvex::EventRouting::EventRouter;
using Orvex::TutorialSystem::ITutorialProgress;

void FeatureActivationTrigger::Activate() const {
    const auto features = ::Controllers::Get<FeaturesController>();
    if (features->GetFeatureStatus(featureId) == FeatureStatus::Pending) features->SetFeatureEnabled(featureId, true);
}

void FeatureActivationByTutorTrigger::Setup() {
    if (!::Controllers::Get<ITutorialProgress>()->IsTutorialExists(tutorialId)) {
        Orvex::Core::Logging::Trace::Fatal("Features", "Tutorial with id `" + tutorialId + "` does not exist!");
    }
    EventRouter::Singleton()->Subscribe<Orvex::TutorialSystem::TutorialCompletedEvent>(
        this, [this] { Check(); }, disposables);
    Check();
}

void FeatureActivationByTutorTrigger::Check() {
    if (::Controllers::Get<ITutorialProgress>()->IsTutorialCompleted(tutorialId)) Activate();
}

void FeatureActivationyByMightTrigger::Setup() {
    EventRouter::Singleton()->Subscribe<LobbyEvents::CardGradeChanged>(this, [this] { Check(); }, disposables);
    Check();
}

void FeatureActivationyByMightTrigger::Check() {
    if (::Controllers::Get<Controllers::IMight>()->GetMightPercentValue() >= requiredMight) Activate();
}

}  // namespace Configs::Features
