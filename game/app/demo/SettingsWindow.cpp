#include "game/app/demo/SettingsWindow.h"

#include "game/app/ControllersLocator.h"
#include "game/app/SettingsController.h"

namespace Contexts::Demo {
namespace {

auto Settings() { return ::Controllers::Get<Kernel::Controllers::SettingsController>(); }

}  // namespace

void SettingsWindow::FormInitialized() {
    DemoWindow::FormInitialized();
    music->ValueChanged().Subscribe(this, [](bool on) { Settings()->SetMusic(on); });
    sounds->ValueChanged().Subscribe(this, [](bool on) { Settings()->SetSound(on); });
    vibration->ValueChanged().Subscribe(this, [](bool on) { Settings()->SetVibro(on); });
}

void SettingsWindow::FormOpening() {
    DemoWindow::FormOpening();
    music->SetIsOnQuietly(Settings()->Music());
    sounds->SetIsOnQuietly(Settings()->Sound());
    vibration->SetIsOnQuietly(Settings()->Vibro());
}

}  // namespace Contexts::Demo
