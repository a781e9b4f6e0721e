#include "game/app/loaders/KernelLoader.h"

namespace Contexts::Kernel::Loaders {

Engine::Task<> KernelLoader::ShowAsync() {
    HideFailure();
    GetGameObject().SetActive(true);
    return {};
}

Engine::Task<> KernelLoader::HideAsync() {
    GetGameObject().SetActive(false);
    return {};
}

}  // namespace Contexts::Kernel::Loaders
