#pragma once

#include "console/ConsoleClasses.h"
#include "console/controls/New.h"
#include "console/log/LogMessageProvider.h"
#include "console/shell/Pipkin.h"
#include "engine/EngineClasses.h"
#include "engine/elements/ElementPanel.h"
#include "engine/frame/Application.h"
#include "engine/frame/Program.h"
#include "engine/frame/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/Template.h"
#include "tests/engine/TestFrame.h"
#include "tests/engine/files/TestFolder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Orvex::PipkinConsole {

/// The console with its real style sheets, in a window where one unit is one pixel.
class ConsoleTest : public testing::Test {
protected:
    ConsoleTest() {
        Engine::Application::SetDataFolder(folder.path);
        Engine::Screen::SetWindowSize({Engine::ElementPanel::ShortSide, 658});
        LogMessageProvider::Install();
        Engine::RegisterEngineClasses();
        RegisterConsoleClasses();
        PipkinSettings::Singleton()->EnableWidgets();
        Engine::Assets::Load<Engine::Template>("Console/Console")->Instantiate();
        Wait(0);
    }

    void Wait(double milliseconds) {
        constexpr double Frame = 10;
        for (; milliseconds > 0; milliseconds -= Frame) program.Frame(Frame / 1000);
        program.Frame(0);
    }

    // Pointer and key input. Presses and clicks hit the centre of a control.
    static glm::vec2 CenterOf(const VisualControl& control) {
        return Engine::Screen::FromWindow(control.RootVisualElement().BoundsInPanel().Center());
    }
    void Send(Engine::InputEvent event) {
        Engine::Input::Post(std::move(event));
        Wait(10);
    }
    void Press(const VisualControl& control) { Send(Engine::PointerPressed{CenterOf(control)}); }
    void Release(const VisualControl& control) { Send(Engine::PointerReleased{CenterOf(control)}); }
    void Click(const VisualControl& control) {
        Press(control);
        Release(control);
    }
    void PressEscape() {
        Send(Engine::KeyPressed{Engine::KeyCode::Escape});
        Send(Engine::KeyReleased{Engine::KeyCode::Escape});
    }
    /// Shows a control on a page of its own, and waits until it can be clicked.
    template <class T>
    T& Show(Engine::Own<T> control) {
        auto page = New<Page>();
        auto& shown = page->AddControl(std::move(control));
        Pipkin::Singleton()->PushPage(std::move(page));
        Wait(300);
        return shown;
    }

    const Engine::TestFolder folder;
    const Engine::LogCapture log;
    Engine::Program program{{.window = false}};
};

}  // namespace Orvex::PipkinConsole
