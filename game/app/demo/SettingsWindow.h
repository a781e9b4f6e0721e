#pragma once

#include "engine/canvas/Toggle.h"
#include "game/app/demo/DemoWindow.h"

namespace Contexts::Demo {

/// Music, sounds and vibration, on or off.
class SettingsWindow final : public DemoWindow {
protected:
    void FormInitialized() override;
    void FormOpening() override;

private:
    Engine::Ref<Engine::Toggle> music;
    Engine::Ref<Engine::Toggle> sounds;
    Engine::Ref<Engine::Toggle> vibration;

    BOOST_DESCRIBE_CLASS(SettingsWindow, (DemoWindow), (), (), (music, sounds, vibration))
};

}  // namespace Contexts::Demo
