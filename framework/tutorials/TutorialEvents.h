#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Ref.h"

namespace Orvex::TutorialSystem {

/// A tutorial has begun.
struct TutorialStartedEvent {
    Engine::Ref<Engine::Asset> Tutorial;
};
/// It has come to its end, and that is saved.
struct TutorialCompletedEvent {
    Engine::Ref<Engine::Asset> Tutorial;
};

/// It couldn't go on, and has been given up.
struct TutorialFailedEvent {
    Engine::Ref<Engine::Asset> Tutorial;
};

}  // namespace Orvex::TutorialSystem
