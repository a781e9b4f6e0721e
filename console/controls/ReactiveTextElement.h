#pragma once

#include "console/controls/ReactiveValue.h"
#include "engine/elements/TextElement.h"

#include <optional>

namespace Orvex::PipkinConsole {

/// Words that follow a function as long as somebody can see them.
class ReactiveTextElement final : public Engine::TextElement {
public:
    ReactiveTextElement();

    ReactiveText& Value() { return value; }
    /// Shows its present result at once.
    void SetValue(ReactiveText newValue);

private:
    bool IsShown() const;
    /// Goes on asking the function, or rests.
    void Schedule();
    void Update();

    ReactiveText value;
    std::optional<Engine::ElementTimer> timer;
    bool hasSize = false;
    bool hasFailed = false;  // it is logged once, not sixty times a second
};

}  // namespace Orvex::PipkinConsole
