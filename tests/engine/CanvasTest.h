/*
 * Gives tests a canvas to fill with named objects that the pointer can hit, and unloads the scenes
 * and resets the input after each test.
 */
#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Graphic.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "tests/engine/TestFrame.h"

#include <string>

#include <gtest/gtest.h>

namespace Engine {

/// A canvas, and elements that the pointer can hit.
class CanvasTest : public testing::Test {
protected:
    ~CanvasTest() override {
        Scenes::UnloadAll();
        // Scenes and input are global, so both are cleared before a last frame runs.
        Input::Reset();
        RunFrame();
    }

    static Ref<GameObject> Add(const std::string& name, Ref<GameObject> parent, Rect place) {
        const auto object = GameObject::Create(name, parent);
        object->GetRect()->SetSizeDelta(place.size);
        object->GetRect()->SetAnchoredPosition(place.min);
        object->AddComponent<PointerTarget>();
        return object;
    }

    Ref<Canvas> canvas = Canvas::Create("canvas");
    // Taken from the canvas, so it has to be declared after it.
    Ref<GameObject> root = &canvas->GetGameObject();
};

}  // namespace Engine
