#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/TextStyle.h"

#include <utility>

namespace Engine {

/// A text style that files can refer to: font, outline, shadow. Size and colour are set on the text itself.
class TextLook final : public Asset {
public:
    TextLook() = default;
    explicit TextLook(TextStyle style) : style(std::move(style)) {}

    const TextStyle& Style() const { return style; }

private:
    TextStyle style;

    BOOST_DESCRIBE_CLASS(TextLook, (Asset), (), (), (style))
};

}  // namespace Engine
