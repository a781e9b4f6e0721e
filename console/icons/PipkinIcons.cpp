/*
 * Looks icons up by name and turns code points into sprites. Both the table of names and the
 * constants in the header are expanded from Icons.inc, so they list the same icons. Sprites are
 * cached by code point, so copies of an icon share one sprite.
 */
#include "console/icons/PipkinIcons.h"

#include "engine/assets/Assets.h"
#include "engine/drawing/Font.h"
#include "framework/core/SingletonInstance.h"

#include <stdexcept>
#include <string>
#include <unordered_map>

namespace Orvex::PipkinConsole {
namespace {

struct SpriteCache : Core::SingletonOf<SpriteCache> {
    std::unordered_map<char32_t, Engine::Own<Engine::Sprite>> byCodePoint;
};

const std::unordered_map<std::string_view, char32_t>& CodePoints() {
    static const std::unordered_map<std::string_view, char32_t> codePoints{
#define ICON(accessor, name, codePoint) {#name, 0x##codePoint},
#include "console/icons/Icons.inc"
#undef ICON
    };
    return codePoints;
}

}  // namespace

PipkinIcon PipkinIcon::Find(std::string_view name) {
    const auto found = CodePoints().find(name);
    if (found == CodePoints().end()) throw std::invalid_argument("There is no icon \"" + std::string(name) + "\"");
    return PipkinIcon(found->second);
}

PipkinIcon::operator Engine::Ref<Engine::Sprite>() const {
    // The first use of a code point inserts an empty entry, which the block below fills through
    // this reference. If loading or drawing throws, the entry stays empty and the next conversion
    // tries again.
    auto& sprite = SpriteCache::Singleton()->byCodePoint[codePoint];
    if (!sprite) {
        const auto font = Engine::Assets::Load<Engine::Font>("Console/Icons");
        sprite = Engine::Sprite::FromSvg(font->DrawSvg(codePoint), true);
    }
    return sprite;
}

}  // namespace Orvex::PipkinConsole
