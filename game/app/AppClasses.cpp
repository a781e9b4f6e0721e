#include "game/app/AppClasses.h"

#include "engine/fields/ClassInfo.h"
#include "game/app/FeatureActivationTrigger.h"
#include "game/meta/CurrencyConfig.h"

void AddAppClasses() {
    using namespace Configs::Features;
    Engine::Classes::Add<
        Configs::Wallet::CurrencyConfig, FeaturesLibrary, FeatureActivationByTutorTrigger,
        FeatureActivationyByMightTrigger>();
}
