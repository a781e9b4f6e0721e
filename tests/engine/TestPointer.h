#pragma once

#include "engine/frame/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/Scene.h"
#include "tests/engine/TestFrame.h"

#include <stdexcept>
#include <string>

namespace Engine {

/// Pointer input for tests. Each event takes one frame.
namespace TestPointer {

/// Returns the first object with this name in the loaded scenes.
inline GameObject& Find(const std::string& name) {
    for (const auto& scene : Scenes::Loaded()) {
        if (auto* found = scene->Find(name)) return *found;
    }
    throw std::runtime_error("There is no \"" + name + "\"");
}

/// The centre of an element, in screen pixels.
inline glm::vec2 ScreenPositionOf(const GameObject& element) {
    const auto& rectangle = *element.GetRect();
    return Screen::FromCanvas(glm::vec2(rectangle.TransformPoint(glm::vec3(rectangle.LocalRect().Center(), 0))));
}

inline glm::vec2 ScreenPositionOf(const std::string& name) { return ScreenPositionOf(Find(name)); }

inline void Send(InputEvent event) {
    Input::Post(std::move(event));
    RunFrame();
}
inline void Press(glm::vec2 place) { Send(PointerPressed{place}); }
inline void Move(glm::vec2 place) { Send(PointerMoved{place}); }
inline void Release(glm::vec2 place) { Send(PointerReleased{place}); }
inline void Release() { Release(Input::PointerPosition()); }

inline void Press(const std::string& name) { Press(ScreenPositionOf(name)); }
inline void Move(const std::string& name) { Move(ScreenPositionOf(name)); }
inline void Release(const std::string& name) { Release(ScreenPositionOf(name)); }
inline void Click(const GameObject& element) {
    Press(ScreenPositionOf(element));
    Release();
}
inline void Click(const std::string& name) {
    Press(name);
    Release();
}
/// Drags by `way` canvas units, in several steps as a hand would.
inline void Drag(const std::string& name, glm::vec2 way, int steps = 8) {
    const auto from = ScreenPositionOf(name);
    Press(from);
    for (int i = 1; i <= steps; ++i) {
        Move(from + way * Screen::Scale() * static_cast<float>(i) / static_cast<float>(steps));
    }
    Release();
}

}  // namespace TestPointer

}  // namespace Engine
