#pragma once

#include "engine/drawing/Sprite.h"

#include <string_view>

namespace Orvex::PipkinConsole {

/// An icon of the catalogue. Its sprite is created on first use and shared.
class PipkinIcon {
public:
    constexpr explicit PipkinIcon(char32_t codePoint) : codePoint(codePoint) {}
    /// Returns an icon by its name in style sheets, such as "arrow_back". Throws if there is none.
    static PipkinIcon Find(std::string_view name);

    operator Engine::Ref<Engine::Sprite>() const;

private:
    char32_t codePoint;
};

/// The catalogue: 2,137 icons, drawn in the text colour of the element that shows them.
namespace PipkinIcons {

#define ICON(accessor, name, codePoint) inline constexpr PipkinIcon Icon##accessor(0x##codePoint);
#include "console/icons/Icons.inc"
#undef ICON

}  // namespace PipkinIcons

}  // namespace Orvex::PipkinConsole
