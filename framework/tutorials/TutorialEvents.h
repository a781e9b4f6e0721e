#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Ref.h"

namespace Orvex::TutorialSystem {

struct TutorialStartedEvent {
    Engine::Ref<Engine::Asset> Tutorial;
};
/// A tutorial has ended, and its completion is recorded.
struct TutorialCompletedEvent {
    Engine::Ref<Engine::Asset> Tutorial;
};

/// A tutorial couldn't continue and was aborted.
struct TutorialFailedEvent {
    Engine::Ref<Engine::Asset> Tutorial;
};

}  // namespace Orvex::TutorialSystem
