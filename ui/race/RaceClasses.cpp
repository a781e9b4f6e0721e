#include "ui/race/RaceClasses.h"

#include "engine/fields/ClassInfo.h"
#include "game/features/race/TreasureRaceConfig.h"
#include "game/features/race/TreasureRaceTriggers.h"
#include "ui/race/TreasureRaceForms.h"
#include "ui/race/TreasureRaceLobbyButton.h"
#include "ui/race/TreasureRaceMapForm.h"

void RegisterRaceClasses() {
    using Engine::Classes::Add;
    using namespace Tessaril::Modules::TreasureRace::Configs;
    using namespace Tessaril::Modules::TreasureRace::UI;
    Add<TreasureRaceConfig, MapConfig, BotConfig, TreasureRaceTrigger, TreasureRaceFeatureTrigger>();
    Add<TreasureRaceLobbyButton, TreasureRaceStartForm, TreasureRaceEndForm, TreasureRaceRulesForm,
        TreasureRaceRulesAnim>();
    Add<TreasureRaceMapForm, TreasureRaceMapAnim, TreasureRaceTrackView, TreasureRaceRewardView>();
}
