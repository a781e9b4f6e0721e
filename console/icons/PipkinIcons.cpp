#include "console/icons/PipkinIcons.h"

#include "engine/assets/Assets.h"
#include "engine/drawing/Font.h"
#include "framework/core/SingletonInstance.h"

#include <stdexcept>
#include <string>
#include <unordered_map>

namespace Orvex::PipkinConsole {
namespace {

struct Drawings : Core::SingletonOf<Drawings> {
    std::unordered_map<char32_t, Engine::Own<Engine::Sprite>> byLetter;
};

const std::unordered_map<std::string_view, char32_t>& Letters() {
    static const std::unordered_map<std::string_view, char32_t> letters{
#define ICON(accessor, name, letter) {#name, 0x##letter},
#include "console/icons/Icons.inc"
#undef ICON
    };
    return letters;
}

}  // namespace

PipkinIcon PipkinIcon::Find(std::string_view name) {
    const auto found = Letters().find(name);
    if (found == Letters().end()) throw std::invalid_argument("There is no icon \"" + std::string(name) + "\"");
    return PipkinIcon(found->second);
}

PipkinIcon::operator Engine::Ref<Engine::Sprite>() const {
    auto& drawing = Drawings::Singleton()->byLetter[letter];
    if (!drawing) {
        const auto font = Engine::Assets::Load<Engine::Font>("Console/Icons");
        drawing = Engine::Sprite::FromSvg(font->DrawSvg(letter), true);
    }
    return drawing;
}

}  // namespace Orvex::PipkinConsole
