#include "game/app/demo/DemoRoom.h"

#include "engine/motion/Tweens.h"
#include "framework/kernel/KernelApplication.h"
#include "framework/persistence/PersistentDataManager.h"

namespace Contexts::Demo {

void DemoRoom::Start() {
    record = Orvex::PersistentData::PersistentDataManager::Singleton()->ResolveProvider<DemoDataProvider>();
    ShowCount();
    chip->Clicked().Subscribe(this, [this] { Count(); });
    door->Clicked().Subscribe(
        this, [this] { Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync(nextRoom).Forget(); });
}

void DemoRoom::Count() {
    ++record->Data().Chips;
    record->Save();
    ShowCount();
    Engine::Tween::Complete(this);
    Engine::Tweens::PunchScale(chip, glm::vec3(0.12f), 0.4f, 4).SetKey(this);
}

void DemoRoom::ShowCount() { count->SetText(std::to_string(record->Data().Chips)); }

}  // namespace Contexts::Demo
