#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/TextStyle.h"

#include <utility>

namespace Engine {

/// A way of writing that data can name: face, outline, shadow. The text itself says how large and in what colour.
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
