#include "game/app/demo/ContextDoor.h"

#include "framework/kernel/KernelApplication.h"

namespace Contexts::Demo {

void ContextDoor::OnStart() {
    GetComponent<Engine::Button>()->Clicked().Subscribe(
        this, [this] { Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync(context).Forget(); });
}

}  // namespace Contexts::Demo
