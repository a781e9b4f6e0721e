#pragma once

#include "engine/drawing/WorldGraphic.h"
#include "game/app/FeatureId.h"
#include "game/meta/Currency.h"

#include <string>

/// Events to which more than one area of the game listens.
namespace CommonEvents {

/// The player has used a video offer of the bank, which may have been free.
struct AdsUsedEvent {
    bool IsFree = false;
    std::string Placement;
};

struct CurrencyCountChangedEvent {
    Configs::Wallet::Currency CurrencyType = {};
    int Count = 0;
    int Diff = 0;  ///< negative when it was spent
};

struct FeatureStatusChangedEvent {
    Configs::Features::FeatureId Id = {};
    Configs::Features::FeatureStatus Status = {};
    bool IsEnabled = false;
};

/// A place shows this picture as its scenery; windows use it as their background.
struct SceneryShownEvent {
    Engine::Ref<const Engine::SpriteRenderer> Scenery;
};

/// One second has passed.
struct RealtimeSecTick {};

}  // namespace CommonEvents
