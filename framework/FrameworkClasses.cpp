#include "framework/FrameworkClasses.h"

#include "engine/fields/ClassInfo.h"
#include "framework/identity/Identity.h"
#include "framework/kernel/EntryPoint.h"
#include "framework/kernel/KernelApplication.h"
#include "framework/kernel/SceneContext.h"

namespace Orvex {

void AddFrameworkClasses() {
    using Engine::Classes::Add;
    Add<IdentityManagement::Identity>();
    Add<Kernel::EntryPoint, Kernel::KernelApplication, Kernel::SceneContext>();
}

}  // namespace Orvex
