#include "game/app/ContextDoor.h"

#include "engine/canvas/Button.h"
#include "framework/kernel/KernelApplication.h"

namespace Contexts {

void ContextDoor::OnStart() {
    GetComponent<Engine::Button>()->Clicked().Subscribe(
        this, [this] { Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync(context).Forget(); });
}

}  // namespace Contexts
