#pragma once

#include "console/controls/ReactiveValue.h"
#include "engine/elements/TextElement.h"

#include <optional>

namespace Orvex::PipkinConsole {

/// A text that is kept up to date from a function while it is visible.
class ReactiveTextElement final : public Engine::TextElement {
public:
    ReactiveTextElement();

    ReactiveText& Value() { return value; }
    /// Evaluates and shows the text at once.
    void SetValue(ReactiveText newValue);

private:
    bool IsShown() const;
    /// Starts or pauses the regular updates, as needed.
    void Schedule();
    void Update();

    ReactiveText value;
    std::optional<Engine::ElementTimer> timer;
    bool hasSize = false;
    bool hasFailed = false;  // so that a failing function is logged once, not sixty times a second
};

}  // namespace Orvex::PipkinConsole
