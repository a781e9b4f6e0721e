#include "game/app/FeatureActivationTrigger.h"

#include "engine/frame/Log.h"
#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/app/FeaturesController.h"
#include "game/app/IMight.h"
#include "tutorials/TutorialEvents.h"
#include "ui/lobby/LobbyEvents.h"

namespace Configs::Features {
namespace {

using Contexts::Kernel::Controllers::FeaturesController;
using Orvex::EventRouting::EventRouter;
using Orvex::TutorialSystem::ITutorialProgress;

template <class T>
Engine::Ref<T> Find() {
    return Controllers::ControllersLocator::Singleton()->Get<T>();
}

}  // namespace

void FeatureActivationTrigger::Activate() const {
    const auto features = Find<FeaturesController>();
    if (features->GetFeatureStatus(featureId) == FeatureStatus::Pending) features->SetFeatureEnabled(featureId, true);
}

void FeatureActivationByTutorTrigger::Setup() {
    if (!Find<ITutorialProgress>()->IsTutorialExists(tutorialId)) {
        Orvex::Core::Logging::Trace::Fatal("Features", "Tutorial with id `" + tutorialId + "` does not exist!");
    }
    EventRouter::Singleton()->Subscribe<Orvex::TutorialSystem::TutorialCompletedEvent>(
        this, [this] { Check(); }, disposables);
    Check();
}

void FeatureActivationByTutorTrigger::Check() {
    if (Find<ITutorialProgress>()->IsTutorialCompleted(tutorialId)) Activate();
}

void FeatureActivationyByMightTrigger::Setup() {
    EventRouter::Singleton()->Subscribe<LobbyEvents::CardGradeChanged>(this, [this] { Check(); }, disposables);
    Check();
}

void FeatureActivationyByMightTrigger::Check() {
    if (Find<Controllers::IMight>()->GetMightPercentValue() >= requiredMight) Activate();
}

}  // namespace Configs::Features
