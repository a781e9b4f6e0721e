/*
 * Gives each test a new panel with an empty tree, and afterwards unloads the scenes and resets
 * input and window size, which are shared by all tests.
 */
#pragma once

#include "engine/EngineClasses.h"
#include "engine/elements/ElementPanel.h"
#include "engine/frame/Screen.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/Scene.h"
#include "tests/engine/TestFrame.h"

#include <gtest/gtest.h>

namespace Engine {

/// A panel where one unit is one pixel.
class ElementsTest : public testing::Test {
protected:
    ElementsTest() {
        RegisterEngineClasses();
        Screen::SetWindowSize({ElementPanel::ShortSide, 658});
    }
    ~ElementsTest() override {
        Scenes::UnloadAll();
        Input::Reset();
        RunFrame();
        Screen::SetWindowSize(Screen::ReferenceSize);
    }

    // Each of these three needs the one before it, so their order matters. They are initialised
    // before the constructor's body runs.
    Ref<GameObject> object = GameObject::Create("panel");
    Ref<ElementPanel> panel = object->AddComponent<ElementPanel>();
    Element& root = panel->Root();
};

}  // namespace Engine
