#include "ui/kit/SeparateThousands.h"

#include "engine/values/Format.h"

#include <algorithm>

std::string UI::SeparateThousands(int value) {
    if (value > -10'000 && value < 10'000) return std::to_string(value);
    auto text = Engine::Format("{0:#,0}", value);
    std::ranges::replace(text, ',', ' ');
    return text;
}
