#include "engine/EngineClasses.h"

#include "engine/assets/Assets.h"
#include "engine/fields/ClassInfo.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/SceneFiles.h"

namespace Engine {

void AddEngineClasses() {
    Classes::Add<Transform, RectTransform>();
    Assets::AddReader(".template", ReadTemplateFile);
}

}  // namespace Engine
