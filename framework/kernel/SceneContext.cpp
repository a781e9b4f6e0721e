#include "framework/kernel/SceneContext.h"

#include "framework/kernel/KernelApplication.h"

namespace Orvex::Kernel {

void SceneContext::OnStart() { KernelApplication::WaitInitializationAsync(this).Forget(); }

}  // namespace Orvex::Kernel
