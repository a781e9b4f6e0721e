/*
 * Fades the debug colours: each colour links itself into one shared list on construction, Set
 * starts a fade and Update advances the linked ones.
 */
#include "framework/outline/ColorState.h"

#include "engine/frame/Time.h"

#include <algorithm>

#include <glm/common.hpp>

namespace Orvex::Outline {
namespace {

Engine::IntrusiveList<ColorState>& All() {
    static auto& all =
        *new Engine::IntrusiveList<ColorState>;  // never destroyed, since colours may still be linked at exit
    return all;
}

}  // namespace

ColorState::ColorState() { All().PushBack(*this); }

void ColorState::Set(glm::vec4 color) {
    // Setting a colour mid-fade jumps to the old target first, so the new fade doesn't start from
    // the half-mixed colour.
    Current = Cached = Target;
    Target = color;
    Value = 0;
}

void ColorStateManager::Update() {
    constexpr float FadesPerSecond = 2;
    All().ForEach([](ColorState& state) {
        state.Value = std::clamp(state.Value + FadesPerSecond * Engine::Time::Delta(), 0.0f, 1.0f);
        state.Current = glm::mix(state.Cached, state.Target, state.Value);
    });
}

}  // namespace Orvex::Outline
