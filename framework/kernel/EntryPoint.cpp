#include "framework/kernel/EntryPoint.h"

#include "engine/scene/Scene.h"
#include "engine/tasks/Waits.h"
#include "engine/values/Numbers.h"
#include "framework/kernel/KernelApplication.h"

namespace Orvex::Kernel {

void EntryPoint::OnStart() { LoadKernelAsync().Forget(); }

Engine::Task<> EntryPoint::LoadKernelAsync() {
    if (const int milliseconds = Engine::RoundHalfEven(delay * 1000); milliseconds > 0) {
        co_await Engine::RealDelay(milliseconds);
    }
    co_await KernelApplication::LoadKernelSceneAsync();
    Engine::Scenes::UnloadAsync(GetGameObject().GetScene()).Forget();
}

}  // namespace Orvex::Kernel
