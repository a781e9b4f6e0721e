#include "game/app/demo/DemoWindow.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "game/app/BackButtonController.h"
#include "game/app/ControllersLocator.h"

namespace Contexts::Demo {

namespace Tweens = Engine::Tweens;
using Engine::Ease;

void DemoWindow::FormInitialized() {
    close->Clicked().Subscribe(this, [this] { Close(); });
}

void DemoWindow::FormOpening() {
    const auto backButton = ::Controllers::Get<Kernel::Controllers::BackButtonController>();
    backButton->AddHandler(close, whileOpen);
}

void DemoWindow::OnDestroyed() {
    whileOpen.Dispose();
    Form::OnDestroyed();
}

Engine::Task<> WindowPop::OpenAsync(Engine::CancellationToken cancellationToken) {
    Engine::Tween::Kill(this);
    if (group->Alpha() == 0) group->GetTransform().SetLocalScale(glm::vec3(0.8f));  // else it was about to leave
    Engine::Sequence arrival(this);
    arrival.Append(Tweens::Scale(group, 1, 0.25f).SetEase(Ease::OutBack));
    arrival.Insert(0, Tweens::Alpha(group, 1, 0.12f));
    co_await arrival.Ended(cancellationToken);
}

Engine::Task<> WindowPop::CloseAsync(Engine::CancellationToken cancellationToken) {
    Engine::Tween::Kill(this);
    Engine::Sequence leave(this);
    leave.Append(Tweens::Scale(group, 0.9f, 0.15f).SetEase(Ease::InSine));
    leave.Insert(0, Tweens::Alpha(group, 0, 0.15f));
    co_await leave.Ended(cancellationToken);
}

}  // namespace Contexts::Demo
