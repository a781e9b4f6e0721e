#include "game/app/AppClasses.h"

#include "engine/fields/ClassInfo.h"
#include "game/app/FeatureActivationTrigger.h"
#include "game/meta/MetaClasses.h"

void AddAppClasses() {
    using namespace Configs::Features;
    Engine::Classes::Add<FeaturesLibrary, FeatureActivationByTutorTrigger, FeatureActivationyByMightTrigger>();
    AddMetaClasses();
}
