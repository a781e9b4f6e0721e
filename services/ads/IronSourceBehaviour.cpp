#include "services/ads/IronSourceBehaviour.h"

#include "engine/frame/Screen.h"
#include "engine/scene/Scene.h"
#include "services/sdk/IronSource.h"

namespace Orvex::Advertisement::IronSourcePlatform {

void IronSourceBehaviour::Initialize() {
    if (IsSingletonCreated()) return;
    const auto object = Engine::GameObject::Create("~IronSourceBehaviour");
    Engine::Scenes::KeepAfterUnload(object);
    SetSingleton(object->AddComponent<IronSourceBehaviour>());
}

void IronSourceBehaviour::OnUpdate() {
    if (isPaused != Engine::Screen::IsShown()) return;
    isPaused = !isPaused;
    Sdk::IronSource::Instance().OnApplicationPause(isPaused);
}

}  // namespace Orvex::Advertisement::IronSourcePlatform
