#include "ui/kit/SpacedNumber.h"

#include "engine/values/Format.h"

#include <algorithm>

std::string UI::SpacedNumber(int value) {
    auto text = Engine::Format("{0:#,0}", value);
    std::ranges::replace(text, ',', ' ');
    return text;
}
