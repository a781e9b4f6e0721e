#pragma once

#include "engine/drawing/Sprite.h"

#include <string_view>

namespace Orvex::PipkinConsole {

/// A picture of the catalogue. It is made when somebody first shows it, and everybody gets the same one.
class PipkinIcon {
public:
    constexpr explicit PipkinIcon(char32_t letter) : letter(letter) {}
    /// Under the name that style sheets use: "arrow_back". Throws when there is none.
    static PipkinIcon Find(std::string_view name);

    operator Engine::Ref<Engine::Sprite>() const;

private:
    char32_t letter;
};

/// The catalogue: 2,137 signs, drawn in the colour of whoever shows them.
namespace PipkinIcons {

#define ICON(accessor, name, letter) inline constexpr PipkinIcon Icon##accessor(0x##letter);
#include "console/icons/Icons.inc"
#undef ICON

}  // namespace PipkinIcons

}  // namespace Orvex::PipkinConsole
