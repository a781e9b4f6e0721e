#pragma once

#include "engine/objects/Ref.h"
#include "engine/tasks/Task.h"
#include "framework/persistence/PersistentDataProvider.h"

namespace Orvex::PersistentData {

/// Loads a record for an owner that can go on without it: one that can't be understood is logged, and its defaults take
/// its place.
Engine::Task<> LoadOrResetAsync(Engine::Ref<RecordProvider> provider);

}  // namespace Orvex::PersistentData
