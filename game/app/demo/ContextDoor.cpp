#include "game/app/demo/ContextDoor.h"

#include "engine/canvas/Button.h"
#include "framework/kernel/KernelApplication.h"
#include "game/app/demo/AmbientMusic.h"

namespace Contexts::Demo {

void ContextDoor::OnStart() {
    GetComponent<Engine::Button>()->Clicked().Subscribe(this, [this] {
        if (endsMusic) AmbientMusic::Stop();
        Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync(context).Forget();
    });
}

}  // namespace Contexts::Demo
